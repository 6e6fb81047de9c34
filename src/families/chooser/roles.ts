import { sent } from '@/shared/input'
import type { Written } from '@/core/write-back'
import { open } from '@/shell/stack'

/** What a choice fills: the opener's blocks, their fields, and what goes into each. Fields of the opener itself stand under `page`. */
type Fills<Source extends string = string> = Record<string, Record<string, Source>>

/** What something is chosen for */
export interface Role<Source extends string = string> {
  /** Its number in the address of the chooser; one may do without */
  type?: number
  /** Left out where the chooser hands over more than fields */
  fills?: Fills<Source>
}

/**
 * Opens a chooser by what it is for: `chooseStaff('经手人')`. One table says for each role what is listed and what the choice fills.
 * The chooser finds its role by the number in its address; without one, the first is meant.
 */
export const chooserFor = <One extends Role>() => <Name extends string>(page: string, roles: Record<Name, One>) => Object.assign(
  (role: Name, query: object = {}) => open(page, { ...query, type: roles[role].type }),
  { roleOf: (type?: string) => Object.values<One>(roles).find((role) => type === undefined || String(role.type) === type) },
)

/** Fields that the opener and the chosen row call by the same names */
export const same = <Source extends string>(...fields: Source[]) => Object.fromEntries(fields.map((field) => [field, field])) as Record<Source, Source>

const mapped = <From, To>(record: Record<string, From>, to: (value: From) => To): Record<string, To> =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [name, to(value)]))

export function fill<Source extends string>({ page = {}, ...blocks }: Fills<Source> = {}, valueOf: (source: Source) => unknown): Written {
  return { ...mapped(page, valueOf), ...mapped(blocks, (fields) => mapped(fields, valueOf)) }
}

/** The reverse: what the opener holds in these fields, by where it came from */
export function heldIn<Source extends string>(fills: Fills<Source> = {}, opener: Written | undefined): [Source, string][] {
  return Object.entries(fills).flatMap(([block, fields]) => Object.entries(fields).flatMap(([field, source]): [Source, string][] => {
    const value = sent((opener?.[block] as Written | undefined)?.[field])
    return value ? [[source, String(value)]] : []
  }))
}

/** Rows behind texts that an opener holds joined by commas: each text has a place for every row. */
export function heldRows<Source extends string>(fills: Fills<Source> | undefined, opener: Written | undefined): Record<Source, string>[] {
  const columns = heldIn(fills, opener).map(([source, text]) => [source, text.split(',')] as const)
  const count = Math.max(0, ...columns.map(([, parts]) => parts.length))
  return Array.from({ length: count }, (_, index) => Object.fromEntries(columns.map(([source, parts]) => [source, parts[index] ?? ''])) as Record<Source, string>)
}
