import { countshoopinfo } from '../../src/shared/lines'
import { numberOf } from '../../src/shared/numbers'
import type { Taking } from '../../src/shared/takes'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { effectiveLines, type Sourced } from '../company/lines'
import { openFor } from '../kinds/takes'

export interface Source extends Sourced {
  /** What can still be taken of the line */
  left: number
}

/** The lines of a customer's effective bills, whether anything is left of them or not */
export function sourcesFor(company: Company, khbm: unknown, taking: Taking): Source[] {
  const open = openFor(company, taking)
  return [...effectiveLines(company, ...taking.of).values()].filter(({ bill }) => bill.header.khbm === khbm)
    .map((source) => ({ ...source, left: open(source.line) }))
}

/** A part of a line with its own boxes, area, weight and amounts; the whole keeps what it was sold for. */
export function partOf(line: Row, sl: number): Row {
  if (sl === numberOf(line.sl)) return line
  const { goods_num: _, ...part } = countshoopinfo({ ...line, ybzdj: line.bzdj, goods_num: sl }, 'sl')
  return { ...part, sl }
}
