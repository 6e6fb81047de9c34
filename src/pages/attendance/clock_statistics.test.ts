/*
 * Drives the calendar page without drawing it, against a backend that is started anew for each
 * test. openStatistics logs in, opens the page and waits for its figures; after that a test sets
 * fields or calls handlers and reads the getters, which compute their result afresh from those
 * fields. Logging in has to come first, because the reply depends on who asks.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { logInAs, startBackend } from '../../../server/testing'
import type { Backend } from '../../../server/backend'
import { attendance } from '../../../server/modules/attendance'
import { feedback } from '@/shell/feedback'
import { front, open } from '@/shell/stack'
import type ClockStatistics from './clock_statistics'

let backend: Backend

async function openStatistics(user: string, statisticstype: 1 | 2, group: string) {
  await logInAs(user)
  const groupid = attendance(backend.company).groups.find(({ mc }) => mc === group)!.id
  const page = await open('/pages/attendance/clock_statistics', { statisticstype, groupid }) as ClockStatistics
  // Opening has already asked for the figures. This second request is the one waited for, and its
  // higher load number makes the page drop the first reply should that arrive later.
  await page.initialize()
  return page
}

beforeEach(() => {
  backend = startBackend()
})

test('the calendar marks a day at its own number, also in a month that begins late', async () => {
  const page = await openStatistics('kaoqin', 1, '仓储物流')
  const gh = page.statistics.gh!
  const day = (daytype: 1 | 4 | 6, manhourtype: 1 | 2 = 1) =>
    ({ [gh]: { daytype, manhourtype, manhour: 8, upmsAttendanceGroup: null, upmsAttendance: [] } })
  page.statistics.aloneStatisticsdayinfo = { 10: day(1), 11: day(1, 2), 12: day(4), 13: day(6) }
  // Day 11 has daytype 1, but its manhourtype 2 takes precedence and gives 5. Days 9 and 14 have
  // no entry and give 0.
  expect([9, 10, 11, 12, 13, 14].map((number) => page.flaginfo[number])).toEqual([0, 1, 5, 4, 6, 0])
})

test('a day of leave leads to its slip', async () => {
  const page = await openStatistics('kaoqin', 1, '仓储物流')
  const slip = backend.company.bills.of('leave').find(({ header }) => header.gh === page.statistics.gh && header.lczt === '生效')!
  const [year, month, day] = slip.header.kssj.split('-')
  await page.slidedata({ year: Number(year), month })
  // The day is set after the month has loaded; ownDay then looks it up in the new figures.
  page.day = Number(day)
  expect(page.ownDay!.daytype).toBe(6)
  await page.toLeave()
  expect([front()!.path, front()!.query]).toEqual(['/pages/leave/add_leave', { id: String(slip.id) }])
})

test('the calendar folds up to the week of the chosen day, and a tap on an earlier one hides nothing', async () => {
  const page = await openStatistics('kaoqin', 1, '仓储物流')
  // The first of August 2027 is a Sunday and fills the first week alone.
  const foldedAt = (day: number) => {
    Object.assign(page, { year: 2027, month: 8, day, lastShown: 0 }).onpackup()
    return page.weeks
  }
  // The 1st stands at index 6, so floor(6 / 7) + 1 is 1; the 31st stands at index 36 and gives 6.
  expect([1, 2, 8, 31, 9].map(foldedAt)).toEqual([1, 2, 2, 6, 3])
  page.day = 1
  // The fold follows lastShown, still 9 here, and not the chosen day.
  expect(page.weeks).toBe(3)
  page.onpackup()
  // Open, lastShown is 0 and no day matches: index -1 gives 0 weeks, which falls back to 6.
  expect(page.weeks).toBe(6)
})

test('a month that cannot be loaded does not show the figures of another one', async () => {
  const page = await openStatistics('kaoqin', 1, '仓储物流')
  // Fails one request only, so the later initialize gets through.
  vi.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new Error('offline'))
  await page.slidedata({ year: 2026, month: '02' })
  expect([page.state, page.month, page.ownDay, page.flaginfo.some(Boolean)]).toEqual(['error', 2, undefined, false])
  await page.initialize()
  expect([page.state, page.statistics.gh]).toEqual(['done', 'YG004'])
})

test('the figures of a team are for those who lead it', async () => {
  const page = await openStatistics('limin', 2, '门店')
  expect([feedback.toast, page.teamDay]).toEqual(['您没有此操作的权限！', undefined])
  backend.sessions.end(backend.company.users.find(({ username }) => username === 'wangqiang')!.userId)
  const led = await openStatistics('wangqiang', 2, '门店')
  const day = Object.values(led.statistics.teamStatisticsdayinfo!)[0]!
  const departments = Object.values(day.section)
  // Sorted lists show duplicates too: everyone expected that day belongs to exactly one
  // department.
  expect(departments.flatMap(({ headcount }) => Object.keys(headcount)).toSorted()).toEqual(Object.keys(day.headcount).toSorted())
})
