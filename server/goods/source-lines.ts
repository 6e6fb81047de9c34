import type { BillDirectory } from '../../src/shared/bill-kinds'
import { countshoopinfo } from '../../src/shared/lines'
import { clean, numberOf, sumOf } from '../../src/shared/numbers'
import { isEffective, type Bill, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { Refusal } from '../calls/reply'
import { deliveries, orders, returns } from '../../src/shared/sales'
import { groupBy } from '../calls/select'
import { doneBy, openOf } from './stock'

/** How the lines of some bills are made from those of others */
interface Use {
  by: readonly BillDirectory[]
  of: readonly BillDirectory[]
  /** The fields by which a line names its source: the line, its bill, and the number and date of that */
  trace: [line: string, bill: string, number: string, day: string]
  /** What the sources are called, and what is open of them */
  names: [bill: string, open: string]
}

export const delivering: Use = { by: deliveries, of: orders, trace: ['dhmxid', 'dhdid', 'dhdh', 'dhrq'], names: ['订货单', '未出库数量'] }
export const returning: Use = { by: returns, of: deliveries, trace: ['ckmxid', 'ckdid', 'ckdh', 'ckrq'], names: ['出库单', '未退货数量'] }

export interface Source {
  bill: Bill
  line: Row
  /** What effective bills have left of the line */
  left: number
}

/** The lines of a customer's effective bills, whether anything is left of them or not */
export function sourcesFor(company: Company, khbm: unknown, { by, of, trace: [link] }: Use): Source[] {
  const done = doneBy(company, by, link, isEffective)
  return company.bills.effective(...of).filter(({ header }) => header.khbm === khbm)
    .flatMap((bill) => (bill.blocks.detail ?? []).map((line) => ({ bill, line, left: openOf(line, done) })))
}

/** What a line says of the one that it was made from */
export function traceTo({ bill, line }: Pick<Source, 'bill' | 'line'>, { trace: [toLine, toBill, number, day] }: Use): Row {
  return { [toLine]: line.mxid, [toBill]: bill.id, [number]: bill.header.xtdh, [day]: bill.header.kdrq }
}

/** A part of a line with its own boxes, area, weight and amounts; the whole keeps what it was sold for. */
export function partOf(line: Row, sl: number): Row {
  if (sl === numberOf(line.sl)) return line
  const { goods_num: _, ...part } = countshoopinfo({ ...line, ybzdj: line.bzdj, goods_num: sl }, 'sl')
  return { ...part, sl }
}

/**
 * Refuses lines without a quantity, and those that take more than is left of an effective line of their customer;
 * all lines with the same source count together.
 */
export function checkSources({ header, blocks: { detail = [] } }: Pick<Bill, 'header' | 'blocks'>, company: Company, use: Use) {
  const { trace: [link], names: [source, open] } = use
  const empty = detail.find(({ sl }) => !(numberOf(sl) > 0))
  if (empty) throw new Refusal(`${empty.spmc}的数量必须大于0！`)
  const sources = new Map(sourcesFor(company, header.khbm, use).map((one) => [Number(one.line.mxid), one]))
  for (const lines of groupBy(detail.filter((line) => line[link]), (line) => Number(line[link]))) {
    const [{ spbm, spmc, dw = '', [link]: id }] = lines as [Row]
    const found = sources.get(Number(id))
    if (found?.line.spbm !== spbm) throw new Refusal(`${spmc}的${source}已回退或不属于此客户，请重新选择！`)
    if (clean(sumOf(lines, ({ sl }) => sl)) > found!.left) throw new Refusal(`${spmc}的数量超过${open}${found!.left}${dw}！`)
    for (const line of lines) Object.assign(line, traceTo(found!, use))
  }
}
