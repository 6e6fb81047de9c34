import { countshoopinfo } from '../../src/shared/lines'
import { numberOf, restOf } from '../../src/shared/numbers'
import type { Taking } from '../../src/shared/takes'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { effectiveLines, type Sourced } from '../company/lines'
import { openFor } from '../kinds/takes'
import type { Call } from '../calls/call'
import type { SourceLines } from '../../src/shared/endpoints/source-lines'
import { found, page } from '../calls/select'
import { pickedPictures } from '../company/goods-pictures'

interface Source extends Sourced {
  /** What can still be taken of the line */
  left: number
}

/** The lines of a customer's effective bills, whether anything is left of them or not */
export function sourcesFor(company: Company, khbm: unknown, taking: Taking): Source[] {
  const open = openFor(company, taking)
  return [...effectiveLines(company, ...taking.of).values()].filter(({ bill }) => bill.header.khbm === khbm)
    .map((source) => ({ ...source, left: open(source.line) }))
}

/** A part of a line with its own boxes, area and weight. All parts together cost what was agreed, however the price was rounded. */
export function partOf(line: Row, sl: number): Row {
  if (sl === numberOf(line.sl)) return line
  const { goods_num: _, ...part } = countshoopinfo({ ...line, ybzdj: line.bzdj, goods_num: sl }, 'sl')
  return { ...part, sl, jhje: restOf(line.jhje, sl, line.sl) }
}

/** One page of lines that can be picked, with the pictures of their goods */
export function offer({ body, company }: Call, lines: Row[], name: 'detail' | 'rows'): SourceLines {
  const { data, total } = page(lines.filter((line) => found(line, body.search, ['xtdh', 'spbm', 'spmc'])), body)
  return { [name]: data, total, ...pickedPictures(company, data) }
}
