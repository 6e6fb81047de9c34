/*
 * Follows the figures from the calendar page to the pages opened above it, against a backend
 * started anew for each test. openStatistics must run first: it fills start and last, which the
 * tests share. The pages above take over the statistics and date of the page below when they load,
 * so start has to hold its figures before one is opened. Tests that change stored data call
 * start.initialize() again, since a page keeps its reply until it asks anew.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { logInAs, startBackend, until } from '../../../server/testing'
import { attendance } from '../../../server/modules/attendance'
import type { Backend } from '../../../server/backend'
import type { StoredGroup } from '../../../server/people/attendance'
import { monthAfter } from '@/components/AttendanceCalendar'
import { formatDate } from '@/shared/dates'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type GroupEditor from '../attendancegroup/add_attendancegroup'
import type AddLeave from '../leave/add_leave'
import type StaffEditor from '../staffrecord/add_staff'
import type BelateStatistics from './belate_statistics'
import type ClockStatistics from './clock_statistics'
import type CollectStatistics from './collect_statistics'
import type MonthStatistics from './month_statistics'

let backend: Backend
let start: ClockStatistics
let last: { year: number, month: number }

/** Opens 打卡统计 for the group of the shops, with last month, which is complete. */
async function openStatistics(user: string, statisticstype: 1 | 2) {
  await logInAs(user)
  const groupid = attendance(backend.company).groups.find(({ mc }) => mc === '门店')!.id
  start = await open('/pages/attendance/clock_statistics', { statisticstype, groupid }) as ClockStatistics
  // Loading has set the page to today's year and month, so this also steps back over a new year.
  last = monthAfter(start, -1)
  await start.slidedata({ year: last.year, month: String(last.month).padStart(2, '0') })
}

/**
 * Rows are found by the name they show; a name without a row throws here instead of comparing
 * undefined.
 */
const figure = (page: CollectStatistics, wanted: string) => page.rows.find(({ name }) => name === wanted)!.figure

beforeEach(() => {
  backend = startBackend()
})

test('a figure of the team leads to its people, and each of them to their own months', async () => {
  await openStatistics('wangqiang', 2)
  const month = await start.toMonth() as MonthStatistics
  // The datatype is the place in the list of exceptions from 1 on, so 加班 gives 6.
  const { datatype, people } = month.rows.find(({ name }) => name === '加班')!
  const list = await month.toPeople(datatype) as BelateStatistics
  expect([list.heading, list.people.length, people > 0]).toEqual(['加班', people, true])

  // Someone other than the user, because a member's figures are found by the member's gh and the
  // user's own by that of the reply. Only another person shows that the right one is used.
  const person = list.people.find(({ gh }) => gh !== start.statistics.gh)!
  const summary = await list.toPerson(person) as CollectStatistics
  expect([summary.name, figure(summary, '加班')]).toEqual([person.xm, start.statistics.aloneStatisticsghinfosum![person.gh]!.overtime])
  // One month on from the one shown, so that chooseDate has to load; within the same month it
  // would just set the day.
  const next = monthAfter(last, 1)
  await summary.chooseDate(next.year, next.month)
  expect([summary.name, summary.month, figure(summary, '出勤天数')])
    .toEqual([person.xm, next.month, summary.statistics.aloneStatisticsghinfosum![person.gh]!.attendanceday])
  // The pages below keep the month that they show.
  expect([list.month, month.month]).toEqual([last.month, last.month])
})

test('nobody was late last month by the hours that are new today, nor by those of a group that they have joined since', async () => {
  await openStatistics('wangqiang', 2)
  const { groups } = attendance(backend.company)
  const [shops, warehouse] = ['门店', '仓储物流'].map((name) => groups.find(({ mc }) => mc === name)!) as [StoredGroup, StoredGroup]
  const { gh } = shops.members[0]!
  // Asks for the same past month through the given group and returns how often this one member was
  // late.
  const late = async (groupid: number) => {
    Object.assign(start, { groupid })
    await start.initialize()
    return start.statistics.aloneStatisticsghinfosum![gh]!.belate
  }
  const before = await late(shops.id)
  const edit = async ({ id }: StoredGroup) => {
    const page = await open('/pages/attendancegroup/add_attendancegroup', { id }) as GroupEditor
    // Waits until the stored group has been read, as filling the editor later would overwrite what
    // the test changes.
    await until(() => expect(page.reading).toBe(false))
    return page
  }
  const [hours, joined] = [await edit(shops), await edit(warehouse)]
  // Only the hour matters here, the date is a mere carrier. With work beginning at 7, ordinary
  // arrivals would count as late if the new hours reached back.
  hours.group.sbsj1 = new Date(2024, 0, 1, 7).getTime()
  await hours.save()
  // The toast is read before late() sends its request, so it is still the one of the save.
  expect([feedback.toast, await late(shops.id)]).toEqual(['保存成功！', before])
  // The empty id makes the copy a new member of the second group instead of the row that the first
  // one holds.
  joined.person.list.push({ ...shops.members[0]!, id: '' })
  await joined.save()
  expect(await late(warehouse.id)).toBe(before)
})

test('who has half a day off is not late for the other half', async () => {
  await openStatistics('limin', 1)
  // Keeps the figures from before the change. initialize replaces the statistics object, so months
  // stays as it is and late() can return the difference.
  const { gh, aloneStatisticsghinfosum: months } = start.statistics
  // getMonth counts from 0, last.month from 1: March is 3 here and 2 there.
  const punch = attendance(backend.company).punches.find((one) => one.gh === gh && new Date(one.dksj).getMonth() === last.month - 1)!
  punch.dksj = new Date(punch.dksj).setHours(11, 30)
  const late = async () => {
    await start.initialize()
    return start.statistics.aloneStatisticsghinfosum![gh!]!.belate - months![gh!]!.belate
  }
  expect(await late()).toBe(1)
  const slip = await open('/pages/leave/add_leave') as AddLeave
  // The slip is for the very day of the moved punch; on another day it could not excuse it.
  slip.chooseDay('kssj', formatDate(punch.dksj, 3) as string)
  Object.assign(slip.teaminfo, { qjlx: '事假', qjts: '0.5', qjsy: '家里有事' })
  await slip.save()
  await logInAs('wangqiang')
  const decided = await open('/pages/leave/add_leave', { id: slip.id }) as AddLeave
  await until(() => expect(decided.reading).toBe(false))
  await decided.commit()
  // The page asks for the months of whoever is logged in, so the employee has to be back before
  // the figures are compared.
  await logInAs('limin')
  expect(await late()).toBe(0)
})

test('nobody waits for a colleague who has left, but what they have done stays', async () => {
  await openStatistics('wangqiang', 2)
  // Counts the days with daytype 5 of one person; despite its name the parameter takes a gh, the
  // key of each day's entries.
  const count = (name: string) => Object.values(start.statistics.aloneStatisticsdayinfo!).filter((people) => people[name]!.daytype === 5).length
  const { punches } = attendance(backend.company)
  const colleague = backend.company.staff.find(({ xm }) => xm === '吴昊')!
  const { gh, employId } = colleague
  // Replaces the contents of the array in place, because the backend holds this same array. The
  // colleague keeps the punches of the 1st to the 9th of each month, everyone else keeps all.
  punches.splice(0, Infinity, ...punches.filter((punch) => punch.gh !== gh || new Date(punch.dksj).getDate() < 10))
  await start.initialize()
  const [missed, worked] = [count(gh), start.statistics.aloneStatisticsghinfosum![gh]!.attendanceday]
  await logInAs('admin')
  const editor = await open('/pages/staffrecord/add_staff', { id: employId }) as StaffEditor
  await until(() => expect(editor.reading).toBe(false))
  editor.order.bs = '离职'
  await editor.save()
  await start.initialize()
  // The first two values prove that there was something to lose: without missed days beforehand,
  // the 0 afterwards would say nothing.
  expect([missed > 10, worked > 0, count(gh), start.statistics.aloneStatisticsghinfosum![gh]!.attendanceday]).toEqual([true, true, 0, worked])
})

test('a department by the day: its other days are at hand, those of another month are loaded', async () => {
  await openStatistics('wangqiang', 2)
  const page = await start.toDepartment('红旗路店') as MonthStatistics
  // Set after the pages have opened, so the count starts at 0; the requests still go through.
  const ask = vi.spyOn(globalThis, 'fetch')
  const days = Object.entries(start.statistics.teamStatisticsdayinfo!)
  // A day on which someone of the department clocked in, so that the expected number isn't 0.
  const [day, figures] = days.find(([, { section }]) => Object.keys(section.红旗路店!.realitycount).length)!
  page.chooseDate(page.year, page.month, Number(day))
  expect([page.heading, page.attended, ask.mock.calls.length])
    .toEqual(['按部门统计', Object.keys(figures.section.红旗路店!.realitycount).length, 0])

  const before = monthAfter(last, -1)
  await page.chooseDate(before.year, before.month, 10)
  expect([ask.mock.calls.length, page.month, page.day]).toEqual([1, before.month, 10])
})

test('a month that cannot be loaded leaves the date with its figures', async () => {
  await openStatistics('limin', 1)
  const page = await start.toMonth() as CollectStatistics
  // rows is built anew at each reading, so its text is kept for the comparison.
  const shown = JSON.stringify(page.rows)
  expect([page.name, figure(page, '出勤天数') > 0]).toEqual(['李敏', true])
  vi.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new Error('offline'))
  await page.chooseDate(2020, 1)
  expect([feedback.toast, page.year, page.month, JSON.stringify(page.rows)]).toEqual(['请求失败！', last.year, last.month, shown])
  // The date stayed at last month, so the same choice counts as another month again and is asked
  // for a second time.
  await page.chooseDate(2020, 1)
  expect([page.year, page.month, page.name, figure(page, '出勤天数')]).toEqual([2020, 1, '李敏', 0])
})
