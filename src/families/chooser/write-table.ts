import { sent } from '@/shared/input'
import type { Written } from '@/core/write-back'

/** What a choice fills, by the `type` of the address: the opener's blocks, their fields, and what goes into each. */
export type WriteTable<Source extends string> = Record<string, Record<string, Record<string, Source>>>

const mapped = <From, To>(record: Record<string, From>, to: (value: From) => To): Record<string, To> =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [name, to(value)]))

/** The fields of a `type` with their values; a type that isn't in the table fills nothing. */
export const fill = <Source extends string>(table: WriteTable<Source>, type: string, valueOf: (source: Source) => unknown): Written =>
  mapped(table[type] ?? {}, (fields) => mapped(fields, valueOf))

/** The reverse: what the opener holds in the fields of a `type`, by where it came from */
export function heldIn<Source extends string>(table: WriteTable<Source>, type: string, opener: Written | undefined): [Source, string][] {
  const blocks = Object.entries(table[type] ?? {})
  return blocks.flatMap(([block, fields]) => Object.entries(fields).flatMap(([field, source]): [Source, string][] => {
    const value = sent((opener?.[block] as Written | undefined)?.[field])
    return value ? [[source, String(value)]] : []
  }))
}

/** Rows behind texts that an opener holds joined by commas: each text has a place for every row. */
export function heldRows<Source extends string>(table: WriteTable<Source>, type: string, opener: Written | undefined): Record<Source, string>[] {
  const columns = heldIn(table, type, opener).map(([source, text]) => [source, text.split(',')] as const)
  const count = Math.max(0, ...columns.map(([, parts]) => parts.length))
  return Array.from({ length: count }, (_, index) => Object.fromEntries(columns.map(([source, parts]) => [source, parts[index] ?? ''])) as Record<Source, string>)
}
