/*
 * Redraws a page around a list and checks that the row's element survives.
 */
import { createApp, h, nextTick, ref } from 'vue'
import { expect, test } from 'vitest'
import LineList from './LineList.vue'

test('rows stay as they are while the page around them is drawn anew', async () => {
  document.body.innerHTML = '<main></main>'
  const remark = ref('')
  const lines = [{ mxid: 1, spmc: '瓷砖' }]
  createApp(() => [remark.value, h(LineList, { lines }, { default: () => h('output', '1片') })]).mount('main')
  const row = document.querySelector('output')!
  remark.value = '送货前联系'
  await nextTick()
  // The remark proves that the redraw happened; a replaced row would keep its text but no longer
  // be connected.
  expect([document.body.textContent!.includes(remark.value), row.textContent, row.isConnected]).toEqual([true, '1片', true])
})
