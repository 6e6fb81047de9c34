import { isOfKind, kindNamed } from '../../src/shared/bill-kinds'
import type { Body } from './call'
import type { Row } from '../company/bill-store'
import { Rows } from './reply'

const isOpen = (bound: unknown) => bound === null || bound === undefined || bound === ''

const contains = (value: unknown, part: unknown) => String(value ?? '').toLowerCase().includes(String(part).trim().toLowerCase())

/** Where a search looks for goods, and where for a customer */
export const goodsTexts = ['spbm', 'zjm', 'spmc', 'spgg', 'ppmc', 'tm']
export const customerTexts = ['khbm', 'khmc', 'lxr', 'lxdh', 'ssxq', 'shdz']

/** What lists and reports tell of goods */
export const goodsFacts = ['goodsId', 'url', 'spbm', 'spmc', 'spgg', 'ppmc', 'dw'] as const

/** Whether one of the texts of a row holds what the user searches for. */
export const found = (row: Row, search: unknown, fields: string[]) =>
  isOpen(search) || fields.some((field) => contains(row[field], search))

/** Whether a day lies in a range; open ends are no bounds, and neither are days that no month has. */
export const within = (day: string, from: unknown, to: unknown) =>
  (isOpen(from) || day >= String(from)) && (isOpen(to) || day <= String(to))

/** The same for a day that may not be set: then it lies in no range. */
export const isSetWithin = (day: string, from: unknown, to: unknown) => (!from && !to) || (Boolean(day) && within(day, from, to))

/** What pages let people type, by the name of its field. Everything else they choose from a list. */
const typed = new Set(`
  xtdh zbdh dhdh gldh cxydh bz ytsm zy sm mc khmc lxr lxdh shdz gysmc wldw wlbm lxdz khyh yhhm yhzh zhmc xqmc cph xl fhdd zxgs byyx cymc gxcy gxr xm sjr fjr
  spmc spgg pc shhkj zjm dw dz jg mz qjsy rwzt rwxq gzjh jrwcgz wwcgz xxtgz
`.trim().split(/\s+/))

/** Whether one of the names that were chosen is among others, all of them joined by commas */
const sharesName = (names: unknown, asked: unknown) => String(asked).split(',').some((name) => String(names ?? '').split(',').includes(name))

/** Whether a bill is of the kind that was chosen by its name, or of its twin: nobody can choose that by itself. */
function isAskedKind(djlx: unknown, asked: unknown): boolean {
  const kind = kindNamed(asked)
  return kind ? isOfKind(djlx, kind) : djlx === asked
}

/**
 * Whether a row is what the filters ask for: what was typed is searched within, what was chosen is that and nothing else.
 * `alsoTyped` are fields that are chosen elsewhere. null and "" are no filter.
 */
export const matches = (row: Row, filters: Row, alsoTyped: readonly string[] = []) => Object.entries(filters).every(([field, asked]) => {
  if (isOpen(asked)) return true
  if (field === 'djlx') return isAskedKind(row.djlx, asked)
  return typed.has(field) || alsoTyped.includes(field) ? contains(row[field], asked) : sharesName(row[field], asked)
})

/** For codes that can be chosen as well as typed: a whole one means just that, a part is searched within. */
export const typedPart = (rows: readonly Row[], field: string, asked: unknown) => rows.some((row) => row[field] === asked) ? [] : [field]

export const isTrue = (flag: unknown) => flag === true || flag === 1 || flag === 'true' || flag === '1'

/** One page of a list, with the count of all rows. */
export function page<T>(rows: T[], { offset = 0, limit = 10 }: Body): Rows<T[]> {
  return new Rows(rows.slice(Number(offset), Number(offset) + Number(limit)), rows.length)
}

/** The same where the rows lie in `rows`, beside what is told of all of them */
export function pageWith<T, Totals extends object>(all: T[], body: Body, totals: Totals): Rows<{ rows: T[] } & Totals> {
  const { data: rows, total } = page(all, body)
  return new Rows({ rows, ...totals }, total)
}

/** One page of a list whose rows and count lie together in `data` */
export function pageInside<T>(rows: T[], body: Body): { rows: T[], total: number } {
  const { data, total } = page(rows, body)
  return { rows: data, total }
}

/** The ids of a call: one, a list, or several joined by "-" or ",". */
export const idsOf = (value: unknown): number[] =>
  (Array.isArray(value) ? value : String(value ?? '').split(/[-,]/)).filter((id) => !isOpen(id)).map(Number)

/** For sorting */
export const newestFirst = (one: Row, other: Row) => other.kdrq.localeCompare(one.kdrq)

/** Items with the same key together */
export const groupBy = <T>(items: T[], key: (item: T) => unknown): T[][] => [...groupsBy(items, key).values()]

/** The same, each group by its key */
export function groupsBy<T, Key>(items: T[], key: (item: T) => Key): Map<Key, T[]> {
  const groups = new Map<Key, T[]>()
  for (const item of items) {
    const group = groups.get(key(item))
    if (group) group.push(item)
    else groups.set(key(item), [item])
  }
  return groups
}

/** The number after the highest one of those that begin alike */
export function nextNumber(known: unknown[], prefix: string): string {
  const numbers = known.map((number) => String(number ?? '')).filter((number) => number.startsWith(prefix))
  const digits = Math.max(0, ...numbers.map((number) => number.length - prefix.length)) || 3
  const highest = Math.max(0, ...numbers.map((number) => Number(number.slice(prefix.length)) || 0))
  return prefix + String(highest + 1).padStart(digits, '0')
}

/** Some fields of a row; those that the compiler knows keep their types. */
export function pick<Source extends Row, Field extends keyof Source & string>(row: Source, fields: readonly Field[]): Pick<Source, NoInfer<Field>>
export function pick(row: Row, fields: readonly string[]): Row
export function pick(row: Row, fields: readonly string[]): Row {
  return Object.fromEntries(fields.map((field) => [field, row[field]]))
}

/** The same, with an empty text for what the row doesn't have */
export const textsOf = <Field extends string>(row: Row, fields: readonly Field[]) =>
  Object.fromEntries(fields.map((field) => [field, row[field] ?? ''])) as Record<Field, string>
