import { beforeEach, expect, test, vi } from 'vitest'
import { logInAs, startBackend, until } from '../../../server/testing'
import { attendance } from '../../../server/modules/attendance'
import type { Backend } from '../../../server/backend'
import { monthAfter } from '@/components/AttendanceCalendar'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'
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
  last = monthAfter(start, -1)
  await start.slidedata({ year: last.year, month: String(last.month).padStart(2, '0') })
}

const figure = (page: CollectStatistics, wanted: string) => page.rows.find(({ name }) => name === wanted)!.figure

beforeEach(() => {
  backend = startBackend()
})

test('a figure of the team leads to its people, and each of them to their own months', async () => {
  await openStatistics('wangqiang', 2)
  const month = await start.toMonth() as MonthStatistics
  const { datatype, people } = month.rows.find(({ name }) => name === '加班')!
  const list = await month.toPeople(datatype) as BelateStatistics
  expect([list.heading, list.people.length, people > 0]).toEqual(['加班', people, true])

  const person = list.people.find(({ gh }) => gh !== start.statistics.gh)!
  const summary = await list.toPerson(person) as CollectStatistics
  expect([summary.name, figure(summary, '加班')]).toEqual([person.xm, start.statistics.aloneStatisticsghinfosum![person.gh]!.overtime])
  const next = monthAfter(last, 1)
  await summary.chooseDate(next.year, next.month)
  expect([summary.name, summary.month, figure(summary, '出勤天数')])
    .toEqual([person.xm, next.month, summary.statistics.aloneStatisticsghinfosum![person.gh]!.attendanceday])
  // The pages below keep the month that they show.
  expect([list.month, month.month]).toEqual([last.month, last.month])
})

test('nobody waits for a colleague who has left, but what they have done stays', async () => {
  await openStatistics('wangqiang', 2)
  const count = (name: string) => Object.values(start.statistics.aloneStatisticsdayinfo!).filter((people) => people[name]!.daytype === 5).length
  const { punches } = attendance(backend.company)
  const colleague = backend.company.staff.find(({ xm }) => xm === '吴昊')!
  const { gh, employId } = colleague
  punches.splice(0, Infinity, ...punches.filter((punch) => punch.gh !== gh || new Date(punch.dksj).getDate() < 10))
  await start.initialize()
  const [missed, worked] = [count(gh), start.statistics.aloneStatisticsghinfosum![gh]!.attendanceday]
  await logInAs('admin')
  const editor = await open('/pages/staffrecord/add_staff', { id: employId }) as StaffEditor
  await until(() => expect(editor.reading).toBe(false))
  editor.order.bs = '离职'
  await editor.save()
  await start.initialize()
  expect([missed > 10, worked > 0, count(gh), start.statistics.aloneStatisticsghinfosum![gh]!.attendanceday]).toEqual([true, true, 0, worked])
})

test('a department by the day: its other days are at hand, those of another month are loaded', async () => {
  await openStatistics('wangqiang', 2)
  const page = await start.toDepartment('红旗路店') as MonthStatistics
  const ask = vi.spyOn(globalThis, 'fetch')
  const days = Object.entries(start.statistics.teamStatisticsdayinfo!)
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
  const shown = JSON.stringify(page.rows)
  expect([page.name, figure(page, '出勤天数') > 0]).toEqual(['李敏', true])
  vi.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new Error('offline'))
  await page.chooseDate(2020, 1)
  expect([feedback.toast, page.year, page.month, JSON.stringify(page.rows)]).toEqual(['请求失败！', last.year, last.month, shown])
  await page.chooseDate(2020, 1)
  expect([page.year, page.month, page.name, figure(page, '出勤天数')]).toEqual([2020, 1, '李敏', 0])
})
