export interface DateRangeOption {
  startdate: string
  enddate: string
  optionid: number
  optionname: string
}

export const twoDigits = (value: number) => String(value).padStart(2, '0')
const dayText = (date: Date) => `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`

/**
 * A time in milliseconds as text: 7 YYYY/MM/DD hh:mm:ss, 6 hh:mm, 5 hh:mm:ss, 4 MM-DD, 3 YYYY-MM-DD,
 * 2 YYYY-MM-DD hh:mm, else YYYY-MM-DD hh:mm:ss. What is no time, such as a date text or 0, comes back as it is.
 */
export function formatDate<T>(time: T, kind = 1): Exclude<T, number> | string {
  const milliseconds = Number(time)
  if (!time || Number.isNaN(milliseconds)) return time as Exclude<T, number>
  const date = new Date(milliseconds)
  const day = dayText(date)
  const minutes = `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`
  const seconds = `${minutes}:${twoDigits(date.getSeconds())}`
  switch (kind) {
    case 7: return `${day.replaceAll('-', '/')} ${seconds}`
    case 6: return minutes
    case 5: return seconds
    case 4: return day.slice(-5)
    case 3: return day
    case 2: return `${day} ${minutes}`
    default: return `${day} ${seconds}`
  }
}

const minute = 60_000
const units: [name: string, length: number, from: number, to: number][] = [
  ['年前', 336 * 24 * 60 * minute, 1, 99],
  ['月前', 28 * 24 * 60 * minute, 1, 11],
  ['星期前', 7 * 24 * 60 * minute, 1, 3],
  ['天前', 24 * 60 * minute, 1, 6],
  ['小时前', 60 * minute, 1, 23],
  ['分钟前', minute, 3, 59],
]

/** How long ago a time was. */
export function showDate(time: number | string): string {
  const past = Date.now() - Number(time)
  for (const [name, length, from, to] of units) {
    const count = Math.floor(past / length)
    if (count >= from && count <= to) return count + name
  }
  return '刚刚'
}

export const getNowDay = () => dayText(new Date())

/** The day that comes `days` after another one */
export function dayAfter(day: string, days: number): string {
  const [year, month, date] = day.split('-').map(Number)
  return dayText(new Date(year, month - 1, date + days))
}

function inMonth(months: number, day: number) {
  const now = new Date()
  return dayText(new Date(now.getFullYear(), now.getMonth() + months, day))
}

export const getCurrentMonthFirst = () => inMonth(0, 1)
export const getCurrentMonthLast = () => inMonth(1, 0)

/** The same day of the last month, or that month's last one where it has none such */
export function getMonthAgo(): string {
  const [same, last] = [inMonth(-1, new Date().getDate()), inMonth(0, 0)]
  return same < last ? same : last
}

export const getYearFirstDay = () => `${new Date().getFullYear()}-01-01`
export const getYearBelowDay = (years = 1) => `${new Date().getFullYear() + years}-12-31`
export const getYearLastDay = () => getYearBelowDay(0)

/** Today's month and day 60 years ago ("start"), in 2 years ("end") or this year: the bounds of a date picker. */
export function getDate(bound: 'start' | 'end' | '' = ''): string {
  const years = { start: -60, end: 2, '': 0 }[bound]
  return `${new Date().getFullYear() + years}${getNowDay().slice(4)}`
}

/** The range of a date filter: 0 today, 1 this month, 2 this year, 3 the user's own. */
export function getttab(preset: number): DateRangeOption {
  const [startdate, enddate, optionname] = ({
    1: [getCurrentMonthFirst(), getCurrentMonthLast(), '本月'],
    2: [getYearFirstDay(), getYearLastDay(), '本年'],
    3: ['', '', '自定义'],
  } as Record<number, [string, string, string]>)[preset] ?? [getNowDay(), getNowDay(), '今日']
  return { startdate, enddate, optionid: preset, optionname }
}

/** The whole days between two dates, rounded up. */
export function dateDiff(first: string | number, second: string | number): number {
  if (!first) return 0
  return Math.ceil(Math.abs(new Date(first).getTime() - new Date(second).getTime()) / 86_400_000)
}

/** The seconds since 1970 of a local date and time joined by a blank. */
export function DateToUnix(text: string): number {
  const [date = '', time = ''] = text.split(' ')
  const [year = 0, month = 1, day = 0] = date.split('-').map(Number)
  const [hours = 0, minutes = 0, seconds = 0] = time.split(':').map(Number)
  return new Date(year, month - 1, day, hours, minutes, seconds).getTime() / 1000
}
