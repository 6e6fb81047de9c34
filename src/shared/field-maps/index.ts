import { sent } from '../input'

export type Pair = readonly [key: string, field: string]

/**
 * How the server names the fields of a page, in the order of the keys in a saved body:
 * "key" where both call a value by the same name, else "key=field". Frozen, or pages would follow each name in it like their own data.
 */
export const pairs = (text: string): Pair[] => Object.freeze(text.trim().split(/\s+/).map((pair): Pair => {
  const [key, field = key] = pair.split('=')
  return [key, field]
})) as Pair[]

type Values = Record<string, unknown>

export const isEmpty = (value: unknown): boolean => value === undefined || value === null || value === ''

/** What the server gets of a record: `empty` decides what becomes of a field without a value; left out by default. */
export function toServer(map: Pair[], record: Values, empty: (value: unknown) => unknown = () => undefined): Values {
  const body: Values = {}
  for (const [key, field] of map) {
    const value = isEmpty(record[field]) ? empty(record[field]) : sent(record[field])
    if (value !== undefined) body[key] = value
  }
  return body
}

/** Without the figures that are 0 and the switches that are off: the server takes them as missing. */
export const withoutZeros = (body: Values): Values => Object.fromEntries(Object.entries(body).filter(([, value]) => value !== 0 && value !== false))

/** The fields of a page out of a record of the server; those without a value are left out. */
export function fromServer(map: Pair[], record: Values): Values {
  const values: Values = {}
  for (const [key, field] of map) if (!isEmpty(record[key])) values[field] = record[key]
  return values
}
