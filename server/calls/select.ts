import type { Body } from './call'
import type { Row } from '../company/bill-store'
import { Rows } from './reply'

const isOpen = (bound: unknown) => bound === null || bound === undefined || bound === ''

const contains = (value: unknown, part: unknown) => String(value ?? '').toLowerCase().includes(String(part).trim().toLowerCase())

/** Whether one of the texts of a row holds what the user searches for. */
export const found = (row: Row, search: unknown, fields: string[]) =>
  isOpen(search) || fields.some((field) => contains(row[field], search))

/** Whether a day lies in a range; open ends are no bounds, and neither are days that no month has. */
export const within = (day: string, from: unknown, to: unknown) =>
  (isOpen(from) || day >= String(from)) && (isOpen(to) || day <= String(to))

/** Whether a row has these values; null and "" are no filter. */
export const matches = (row: Row, filters: Row) =>
  Object.entries(filters).every(([field, value]) => isOpen(value) || contains(row[field], value))

export const isTrue = (flag: unknown) => flag === true || flag === 1 || flag === 'true' || flag === '1'

/** One page of a list, with the count of all rows. */
export function page<T>(rows: T[], { offset = 0, limit = 10 }: Body): Rows {
  return new Rows(rows.slice(Number(offset), Number(offset) + Number(limit)), rows.length)
}

/** One page of a list whose rows and count lie together in `data` */
export function pageInside<T>(rows: T[], body: Body): { rows: T[], total: number } {
  const { data, total } = page(rows, body)
  return { rows: data as T[], total }
}

/** The ids of a call: one, a list, or several joined by "-" or ",". */
export const idsOf = (value: unknown): number[] =>
  (Array.isArray(value) ? value : String(value ?? '').split(/[-,]/)).filter((id) => !isOpen(id)).map(Number)

/** Items with the same key together */
export function groupBy<T>(items: T[], key: (item: T) => unknown): T[][] {
  const groups = new Map<unknown, T[]>()
  for (const item of items) {
    const group = groups.get(key(item))
    if (group) group.push(item)
    else groups.set(key(item), [item])
  }
  return [...groups.values()]
}

/** The number after the highest one of those that begin alike */
export function nextNumber(known: unknown[], prefix: string): string {
  const numbers = known.map((number) => String(number ?? '')).filter((number) => number.startsWith(prefix))
  const digits = Math.max(0, ...numbers.map((number) => number.length - prefix.length)) || 3
  const highest = Math.max(0, ...numbers.map((number) => Number(number.slice(prefix.length)) || 0))
  return prefix + String(highest + 1).padStart(digits, '0')
}

/** Some fields of a row */
export const pick = (row: Row, fields: readonly string[]): Row => Object.fromEntries(fields.map((field) => [field, row[field]]))
