/*
 * Taps 删除 on the only address twice, answering the question with no and then with yes, and expects
 * the removal to be announced only after the yes.
 */
import { createApp } from 'vue'
import { expect, test, vi } from 'vitest'
import { until } from '../../../server/testing'
import { feedback } from '@/shell/feedback'
import AddressList from './AddressList.vue'

test('an address is taken away only once the user has confirmed it', async () => {
  document.body.innerHTML = '<main></main>'
  const removed = vi.fn()
  const address = { lxr: '杨涛', lxdh: '13800000000', shdz: '云景花园3栋' }
  createApp(AddressList, { addresses: [address], onRemove: removed }).mount('main')

  for (const confirmed of [false, true]) {
    // In the second round this proves that the no of the first round removed nothing.
    expect(removed).not.toHaveBeenCalled()
    const remove = [...document.querySelectorAll('button')].find(({ textContent }) => textContent?.includes('删除'))
    remove!.click()
    await until(() => feedback.dialogs[0]!.answer(confirmed))
  }
  await until(() => expect(removed).toHaveBeenCalledWith(address))
})
