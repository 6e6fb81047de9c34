/*
 * Drives one panel through four attempts to close it: with nothing changed, while busy, with a
 * changed draft that the user decides to keep, and with the same draft given up. Each attempt is
 * judged by whether the panel still shows and how many questions are open.
 */
import { createApp, h, nextTick, reactive } from 'vue'
import { expect, test } from 'vitest'
import { closeDialog, feedback } from '@/shell/feedback'
import SheetPanel from './SheetPanel.vue'

test('what is typed in a panel is given up only on purpose, and never while it is being saved', async () => {
  const state = reactive({ show: false, draft: { shdz: '' }, busy: false })
  document.body.innerHTML = '<main></main>'
  createApp({ render: () => h(SheetPanel, { title: '送货地址', ...state, 'onUpdate:show': (show: boolean) => state.show = show }) }).mount('main')
  const close = async () => {
    document.querySelector<HTMLElement>('[aria-label=关闭]')!.click()
    // Lets the pending promises run first, so that a question raised by the click is counted.
    await new Promise(setImmediate)
    return [state.show, feedback.dialogs.length]
  }
  async function opened(shdz: string) {
    state.draft.shdz = shdz
    state.show = true
    await nextTick()
  }
  await opened('滨江路12号')
  expect(await close()).toEqual([false, 0])

  await opened('滨江路12号')
  Object.assign(state, { busy: true, draft: { shdz: '学院路7号' } })
  await nextTick()
  expect(await close()).toEqual([true, 0])
  state.busy = false
  await nextTick()
  expect(await close()).toEqual([true, 1])
  // Dismissing the question without an answer counts as no, so the panel must stay open.
  closeDialog()
  await new Promise(setImmediate)
  expect(state.show).toBe(true)
  await close()
  feedback.dialogs[0]!.answer(true)
  await new Promise(setImmediate)
  expect(state.show).toBe(false)
})
