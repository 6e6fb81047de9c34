/*
 * Tests the two lead reminders through their pages, with a fresh backend and admin signed in each
 * time. They cover the number of leads awaiting a call, the last day of a report, and handing
 * ticked leads to other people, including a refused and an unanswered request.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { logInAs, openList, startBackend } from '../../../server/testing'
import { getNowDay } from '@/shared/dates'
import { post } from '@/core/request'
import { feedback } from '@/shell/feedback'
import type CustomerDue from './customer_due'
import type CustomerTrack from './customer_track'

let backend: Backend

const openReminder = <Reminder>(name: string) => openList<Reminder>(`/pages/xhstatement/${name}`)

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

test('as many leads wait for a call as the home tab counts', async () => {
  const page = await openReminder<CustomerTrack>('customer_track')
  const counts = await post('clients')
  // A failed post makes this false, which can't equal the total.
  expect(counts.ok && counts.data.find(({ name }) => name === '当日跟踪')?.value).toBe(page.list.total)
  expect(page.list.rows.every(({ xcgzrq, cqts }) => xcgzrq <= getNowDay() && cqts >= 0)).toBe(true)
  expect(page.offered).toEqual([])
})

// Both pairs lie 30 days apart, the first across a leap-year February, the second across the new
// year.
test.each([['2024-01-31', '2024-03-01'], ['2023-12-15', '2024-01-14']])('a report of %s holds until %s', async (bbrq, until) => {
  // Every lead gets the same date and state, so it doesn't matter which one comes first.
  for (const { header } of backend.company.bills.of('yixiang')) Object.assign(header, { bbrq, lczt: '跟踪', gzzt: '跟进中' })
  const page = await openReminder<CustomerDue>('customer_due')
  expect(page.list.rows[0]!.validdate).toBe(until)
})

test('ticked leads go to other people, and are due no more', async () => {
  const page = await openReminder<CustomerDue>('customer_due')
  const { total, rows: [first, , third] } = page.list
  page.shiftinfo.show()
  expect([feedback.toast, page.shiftinfo.shown]).toEqual(['请选择一条记录！', false])

  page.bjchange()
  page.tap(first!)
  page.tap(third!)
  page.shiftinfo.show()
  // Nothing is chosen yet, so the first missing name is reported and the panel stays open.
  await page.shiftinfo.save()
  expect([feedback.toast, page.shiftinfo.shown]).toEqual(['请选择报备业务员！', true])

  const { staff, users } = backend.company
  const [seller, guide, { userId, username, realname }] = [staff[0]!, staff[1]!, users[0]!]
  // Filled in where the choosers would write. The two salesmen are joined by commas in three
  // fields that must keep the same order.
  Object.assign(page.shiftinfo, {
    bbywyId: `${seller.employId},${guide.employId}`, ywygh: `${seller.gh},${guide.gh}`, bbywy: `${seller.xm},${guide.xm}`,
    bbdgyId: guide.employId, dgygh: guide.gh, bbdgy: guide.xm, cjrId: userId, cjr: username, cjrname: realname,
  })
  await page.shiftinfo.save()
  expect([feedback.toast, page.shiftinfo.shown]).toEqual(['重新报备成功2个客户！', false])
  const lead = backend.company.bills.find('yixiang', first!.customerId)!.header
  // No department was chosen, so none is sent and the lead keeps its old bbbm.
  expect(lead).toMatchObject({ bbywy: `${seller.xm},${guide.xm}`, bbdgy: guide.xm, bbrq: getNowDay(), bbbm: first!.bbbm })

  await page.reload()
  expect(page.list.total).toBe(total - 2)
})

test('a failed new report says so, and a lost one leaves the panel open', async () => {
  const page = await openReminder<CustomerDue>('customer_due')
  page.tap(page.list.rows[0]!)
  // The names are filled, which is enough to pass the panel's own check and let the request go
  // out.
  Object.assign(page.shiftinfo, { bbywyId: 1, bbywy: '谁', bbdgyId: 1, bbdgy: '谁', cjrId: 1, cjrname: '谁' })
  page.shiftinfo.shown = true
  // Without an answer the panel stays open with its choices; a refusal from the server, further
  // down, closes it.
  globalThis.fetch = () => Promise.reject(new TypeError('offline'))
  await page.shiftinfo.save()
  expect([feedback.toast.includes('没有收到'), page.shiftinfo.shown]).toEqual([true, true])
  globalThis.fetch = backend.fetch
  await page.shiftinfo.save()
  expect([feedback.toast, page.shiftinfo.shown]).toEqual(['重新报备失败！', false])
})
