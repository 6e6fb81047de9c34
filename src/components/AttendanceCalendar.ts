import { formatDate } from '@/shared/dates'

export interface Month {
  year: number
  /** 1 to 12 */
  month: number
}

export interface CalendarDay extends Month {
  day: number
  /** YYYY-MM-DD */
  date: string
  /** Of the month itself, not of its neighbours that fill the first and the last weeks */
  isOwn: boolean
}

export function monthAfter({ year, month }: Month, months: number): Month {
  const first = new Date(year, month - 1 + months, 1)
  return { year: first.getFullYear(), month: first.getMonth() + 1 }
}

/** Six weeks, Monday first, around a month. */
export function weeksOf({ year, month }: Month): CalendarDay[] {
  const before = (new Date(year, month - 1, 1).getDay() + 6) % 7
  return Array.from({ length: 42 }, (_, index) => {
    const date = new Date(year, month - 1, 1 - before + index)
    const [ownYear, ownMonth, day] = [date.getFullYear(), date.getMonth() + 1, date.getDate()]
    return { year: ownYear, month: ownMonth, day, date: formatDate(date.getTime(), 3), isOwn: ownMonth === month }
  })
}

/** Three panels go round: the one after the front holds the next month (1), the one before it the last (-1). */
export const monthsFrom = (front: number, panel: number): number => (panel - front + 4) % 3 - 1

const weekdays = ['日', '一', '二', '三', '四', '五', '六']

/** A day with its date in the Chinese lunar calendar */
function dateRecord({ year, month, day }: CalendarDay) {
  const date = new Date(year, month - 1, day)
  const lunar = new Intl.DateTimeFormat('zh-u-ca-chinese', { dateStyle: 'long' }).format(date)
  return { cYear: year, cMonth: month, cDay: day, ncWeek: `星期${weekdays[date.getDay()]}`, lunar }
}

/** What the calendar tells of a tapped day. */
export function chosenDay(day: CalendarDay, withLunar: boolean) {
  const [year, month, date] = day.date.split('-')
  const record = dateRecord(day)
  return {
    fullDate: day.date,
    iosDate: `${year}/${month}/${date}`,
    format: `${year}年${month}月${date}日`,
    week: record.ncWeek,
    ...withLunar ? { lunar: record } : {},
  }
}

export type ChosenDay = ReturnType<typeof chosenDay>

/** 5 irregular; 1, 2, 3 regular; 4 and 7 not punched yet */
export const dotOf = (code: number | undefined): 'bad' | 'good' | 'open' | undefined =>
  ({ 5: 'bad', 1: 'good', 2: 'good', 3: 'good', 4: 'open', 7: 'open' } as const)[code as 5]
