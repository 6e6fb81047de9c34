import { beforeEach, expect, test } from 'vitest'
import { logInAs, startBackend } from '../../../server/testing'
import type { Backend } from '../../../server/core/backend'
import { attendance } from '../../../server/modules/attendance'
import { feedback } from '@/shell/feedback'
import { front, open } from '@/shell/stack'
import type ClockStatistics from './clock_statistics'

let backend: Backend

async function openStatistics(user: string, statisticstype: 1 | 2, group: string) {
  await logInAs(user)
  const groupid = attendance(backend.company).groups.find(({ mc }) => mc === group)!.id
  const page = await open('/pages/attendance/clock_statistics', { statisticstype, groupid }) as ClockStatistics
  await page.initialize()
  return page
}

beforeEach(() => {
  backend = startBackend()
})

test('the calendar marks a day at its own number, also in a month that begins late', async () => {
  const page = await openStatistics('kaoqin', 1, '仓储物流')
  const { gh } = page
  const day = (daytype: 1 | 4 | 6, manhourtype: 1 | 2 = 1) =>
    ({ [gh]: { daytype, manhourtype, manhour: 8, upmsAttendanceGroup: null, upmsAttendance: [] } })
  page.aloneStatisticsdayinfo = { 10: day(1), 11: day(1, 2), 12: day(4), 13: day(6) }
  expect([9, 10, 11, 12, 13, 14].map((number) => page.flaginfo[number])).toEqual([0, 1, 5, 4, 6, 0])
})

test('a day of leave leads to its slip', async () => {
  const page = await openStatistics('kaoqin', 1, '仓储物流')
  const slip = backend.company.bills.of('leave').find(({ header }) => header.gh === page.gh && header.lczt === '生效')!
  const [year, month, day] = slip.header.kssj.split('-')
  await page.slidedata({ year: Number(year), month })
  page.day = Number(day)
  expect(page.ownDay!.daytype).toBe(6)
  await page.toLeave()
  expect([front()!.path, front()!.query]).toEqual(['/pages/leave/add_leave', { id: String(slip.id) }])
})

test('folded, the calendar ends with the week of the chosen day', async () => {
  const page = await openStatistics('kaoqin', 1, '仓储物流')
  // The first of August 2027 is a Sunday and fills the first week alone.
  const weeks = [1, 2, 8, 9, 31].map((day) => Object.assign(page, { year: 2027, month: 8, day }).weeks)
  expect(weeks).toEqual([1, 2, 2, 3, 6])
})

test('the figures of a team are for those who lead it', async () => {
  const page = await openStatistics('limin', 2, '门店')
  expect([feedback.toast, page.teamDay]).toEqual(['您没有此操作的权限！', undefined])
  backend.sessions.end(backend.company.users.find(({ username }) => username === 'wangqiang')!.userId)
  const led = await openStatistics('wangqiang', 2, '门店')
  const day = Object.values(led.teamStatisticsdayinfo)[0]!
  const departments = Object.values(day.section)
  expect(departments.flatMap(({ headcount }) => Object.keys(headcount)).toSorted()).toEqual(Object.keys(day.headcount).toSorted())
})
