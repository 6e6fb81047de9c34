/*
 * Checks two lists of the customer pages in a real document: addresses, where a removal needs the
 * user's yes, and follow-ups, where a long set of photos is cut short. Both are mounted by the
 * same helper, and the spy for removals is shared, so it is cleared before each test.
 */
import { createApp, nextTick, type Component } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { until } from '../../../server/testing'
import { feedback } from '@/shell/feedback'
import AddressList from './AddressList.vue'
import FollowUpList from './FollowUpList.vue'

const removed = vi.fn()

function draw(component: Component, props: object) {
  document.body.innerHTML = '<main></main>'
  createApp(component, { ...props, onRemove: removed }).mount('main')
}
const buttons = (label: string) => [...document.querySelectorAll('button')].filter(({ textContent }) => textContent?.includes(label))

async function removeFirst(confirmed: boolean) {
  buttons('删除')[0]!.click()
  // The question opens some time after the tap. Until then there is no first dialog, the access
  // throws, and the wait tries again.
  await until(() => feedback.dialogs[0]!.answer(confirmed))
  await nextTick()
}

beforeEach(() => removed.mockClear())

test('an address is taken away only once the user has confirmed it', async () => {
  const address = { lxr: '杨涛', lxdh: '13800000000', shdz: '云景花园3栋' }
  draw(AddressList, { addresses: [address] })
  await removeFirst(false)
  expect(removed).not.toHaveBeenCalled()
  await removeFirst(true)
  expect(removed).toHaveBeenCalledWith(address)
})

test('of many photos of a follow-up nine show until all are asked for', async () => {
  // Photos come in rows of five. Two rows make ten, which all show; three make fifteen, of which
  // nine show, so the limit counts across the rows and not within one.
  const row = (from: number) => Array.from({ length: 5 }, (_, index) => ({ url: `${from + index}.jpg`, attachmentId: from + index }))
  const followUp = { rowno: 1, lxr: '杨涛', lxfs: '', qtlr: '看样砖', zxjd: '水电', xcgzrq: '', jsr: '李敏', domain: '/files/', plimage: [row(0), row(5)] }
  const photos = () => document.querySelectorAll('img').length
  draw(FollowUpList, { days: [{ time: '2026-12-01', arr: [followUp] }] })
  expect([photos(), buttons('展开').length]).toEqual([10, 0])
  draw(FollowUpList, { days: [{ time: '2026-12-01', arr: [{ ...followUp, plimage: [row(0), row(5), row(10)] }] }] })
  expect(photos()).toBe(9)
  buttons('展开')[0]!.click()
  await nextTick()
  expect(photos()).toBe(15)
})
