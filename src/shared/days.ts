import { dayAfter, getNowDay } from './dates'

const noon = (date: string) => new Date(`${date}T12:00`).getTime()

/** The day that was some days ago; below 0 one that comes */
export const daysAgo = (days: number) => dayAfter(getNowDay(), -days)

/** How long ago a day was; below 0 it is still to come. */
export const daysSince = (date: string) => Math.round((noon(getNowDay()) - noon(date)) / 86_400_000)

/** The days until a birthday comes round again; that of a leap day is on 1 March in other years. */
export function daysUntil(birthday: string): number {
  const today = getNowDay()
  const inYear = (year: number) => dayAfter(`${year}${birthday.slice(4)}`, 0)
  const year = Number(today.slice(0, 4))
  return -daysSince(inYear(year) < today ? inYear(year + 1) : inYear(year))
}
