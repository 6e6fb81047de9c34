/*
 * Checks the date arithmetic of the calendar: the six-week grid around a month, the turning of its
 * three panels, and the forms in which a tapped day is told. The functions are called directly,
 * without drawing a component.
 */
import { expect, test } from 'vitest'
import { chosenDay, monthAfter, monthsFrom, weeksOf } from './AttendanceCalendar'

test.each([
  ['2024-05', '2024-04-29', 2, 9],
  // Begins on a Monday: no days before it
  ['2021-02', '2021-02-01', 0, 14],
  // Begins on a Sunday, and the year changes
  ['2023-01', '2022-12-26', 6, 5],
])('the six weeks around %s begin on Monday %s', (name, first, before, after) => {
  const [year, month] = name.split('-').map(Number) as [number, number]
  const days = weeksOf({ year, month })
  const own = days.filter(({ isOwn }) => isOwn)
  // Index 41 is the last of the 42 cells, so 41 minus the index of the month's last day counts the
  // days after it. For May 2024, 2 days before and 31 of its own leave 9.
  expect([days.length, days[0]!.date, days.indexOf(own[0]!), 41 - days.indexOf(own.at(-1)!)]).toEqual([42, first, before, after])
  expect(own.map(({ day }) => day)).toEqual(own.map((_, index) => index + 1))
})

test('three panels go round without end, month by month', () => {
  const swipes: [from: number, to: number][] = [[0, 1], [1, 2], [2, 0], [0, 2], [2, 1]]
  // From panel 2 to panel 0 is a step forward: (0 - 2 + 4) % 3 - 1 = 1. From 0 to 2 is a step
  // back: (2 - 0 + 4) % 3 - 1 = -1.
  expect(swipes.map(([from, to]) => monthsFrom(from, to))).toEqual([1, 1, 1, -1, -1])
  expect(monthAfter({ year: 2023, month: 12 }, 1)).toEqual({ year: 2024, month: 1 })
  expect(monthAfter({ year: 2024, month: 1 }, -1)).toEqual({ year: 2023, month: 12 })
})

test('a chosen day is told in each form, with its lunar date when asked for', () => {
  const day = weeksOf({ year: 2024, month: 2 }).find(({ date }) => date === '2024-02-10')!
  const told = { fullDate: '2024-02-10', iosDate: '2024/02/10', format: '2024年02月10日', week: '星期六' }
  expect(chosenDay(day, false)).toEqual(told)
  expect(chosenDay(day, true)).toEqual({ ...told, lunar: { cYear: 2024, cMonth: 2, cDay: 10, ncWeek: '星期六', lunar: expect.stringContaining('正月初一') } })
})
