import { unchosen } from './input'
import type { GoodsLine } from './lines'

/** What says which of the goods are meant, and where they lie */
export const placing = ['spdj', 'pc', 'ckbm', 'cwmc'] as const

export const said = (value: unknown) => value === unchosen ? '' : String(value ?? '')

/** Whether goods that lie in a place can serve a line. What the line leaves open, such as its batch, may be any. */
export const fits = (place: Record<'spbm' | typeof placing[number], string>, line: GoodsLine) =>
  place.spbm === line.spbm && placing.every((field) => !said(line[field]) || said(line[field]) === place[field])
