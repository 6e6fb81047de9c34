import type { BillDirectory } from '../../src/shared/bill-kinds'
import { countjhshoopinfo, countshoopinfo } from '../../src/shared/lines'
import { clean, numberOf } from '../../src/shared/numbers'
import { isEffective, linesOf, type Bill, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { effectiveLines } from '../company/lines'
import { progress as deliveryOf } from './order-progress'
import { pricesFor } from '../money/prices'
import { Refusal } from '../calls/reply'
import { pick } from '../calls/select'

const receipts = ['entrybank', 'amountentrybank'] as const

/** How much of a line went on into further bills: the effective ones, and all that are saved */
interface Taken { done: number, linked: number }
const nothing: Taken = { done: 0, linked: 0 }

/** What the lines of some bills have taken of those that they name, less what was cancelled again */
function takenBy({ bills }: Company, kinds: readonly BillDirectory[], sourceOf: (line: Row) => unknown): (line: Row) => Taken {
  const sums = new Map<number, Taken>()
  for (const bill of bills.of(...kinds)) for (const line of linesOf(bill)) {
    const source = Number(sourceOf(line))
    if (!source) continue
    const { done, linked } = sums.get(source) ?? nothing
    const quantity = numberOf(line.sl) - numberOf(line.qxsl)
    sums.set(source, { done: isEffective(bill) ? clean(done + quantity) : done, linked: clean(linked + quantity) })
  }
  return (line) => sums.get(Number(line.detailId || line.mxid)) ?? nothing
}

const leftOf = (line: Row, taken: number) => Math.max(0, clean(numberOf(line.sl) - numberOf(line.qxsl) - taken))

/**
 * How far the lines of orders, requisitions and purchases have got on their way into the warehouse, under the names by
 * which pickers and reports know the figures. `left` is what effective bills have left of a line.
 */
export function purchasing(company: Company) {
  const requested = takenBy(company, ['requisition'], ({ dhid }) => dhid)
  const bought = takenBy(company, ['purchase'], ({ dhid }) => dhid)
  // What was requested first is passed on by its requisition already.
  const boughtDirectly = takenBy(company, ['purchase'], ({ dhid, qgid }) => qgid ? '' : dhid)
  const boughtAsRequested = takenBy(company, ['purchase'], ({ qgid }) => qgid)
  const [receivedForOrder, receivedAsRequested, received] = ['dhid', 'qgid', 'cgid'].map((link) => takenBy(company, receipts, (line) => line[link]))
  return {
    order(line: Row) {
      const [asked, direct] = [requested(line), boughtDirectly(line)]
      const linked = clean(asked.linked + direct.linked)
      const open = leftOf(line, linked)
      return {
        qgsl: asked.done, qgglsl: linked, qgwglsl: open, cgsl: bought(line).done, cgglsl: linked, cgwglsl: open,
        rksl: receivedForOrder!(line).done, left: leftOf(line, asked.done + direct.done),
      }
    },
    requisition(line: Row) {
      const { done, linked } = boughtAsRequested(line)
      return { cgsl: done, cgglsl: linked, cgwglsl: leftOf(line, linked), rksl: receivedAsRequested!(line).done, left: leftOf(line, done) }
    },
    purchase(line: Row) {
      const { done, linked } = received!(line)
      return { rksl: done, rkglsl: linked, rkwglsl: leftOf(line, linked), left: leftOf(line, done) }
    },
  }
}

/** 未…, 部分… or 全部…: how far the lines of a bill have got together */
function stateOf(word: string, lines: { done: number, left: number }[]): string {
  if (!lines.some(({ done }) => done)) return `未${word}`
  return `${lines.some(({ left }) => left) ? '部分' : '全部'}${word}`
}

/** 入库状态 of a purchase */
export function receiptState(company: Company): (purchase: Bill) => string {
  const progress = purchasing(company)
  return (purchase) => stateOf('入库', linesOf(purchase).map(progress.purchase).map(({ rksl: done, left }) => ({ done, left })))
}

/** 采购状态 of a requisition */
export function purchaseState(company: Company): (requisition: Bill) => string {
  const progress = purchasing(company)
  return (requisition) => stateOf('采购', linesOf(requisition).map(progress.requisition).map(({ cgsl: done, left }) => ({ done, left })))
}

/**
 * Refuses lines whose order or requisition was taken back meanwhile, or that others have bought up: two people may have
 * chosen the same ones. As long as something is left, more than that may be taken.
 */
export function checkOrigins(lines: Row[], company: Company) {
  const progress = purchasing(company)
  const [ordered, requested] = [effectiveLines(company, 'dinhuo', 'costdinhuo'), effectiveLines(company, 'requisition')]
  for (const { spmc, dhid, qgid } of lines.filter((line) => line.dhid || line.qgid)) {
    const source = qgid ? requested.get(Number(qgid)) : ordered.get(Number(dhid))
    if (!source) throw new Refusal(`${spmc}的${qgid ? '请购单' : '订货单'}已回退，请重新选择！`)
    const { left } = qgid ? progress.requisition(source.line) : progress.order(source.line)
    if (!left) throw new Refusal(`${spmc}已全部采购或请购，请删除此明细！`)
  }
}

/** What lines on the way to the warehouse say alike of their goods, and of the place that these are for */
export const facts = [
  'spbm', 'spmc', 'spgg', 'ppmc', 'dw', 'spdj', 'pc', 'bzgg', 'bzdw', 'fzgg', 'fzdw', 'dz', 'ckid', 'ckbm', 'ckmc', 'cwid', 'cwmc', 'sm',
]

/** What goods cost, as new lines of purchases begin with it */
export function costsOf(company: Company): (line: Row) => { bzjj: number, ckjj: number, czdj: number } {
  const { of } = pricesFor(company)
  return (line) => {
    const { bzjj, ckjj } = of(line)
    return { bzjj: numberOf(bzjj), ckjj: numberOf(ckjj), czdj: 0 }
  }
}

/** A new line of a purchase, at the price that the goods usually cost */
export function purchaseLine(company: Company): (line: Row) => Row {
  const costOf = costsOf(company)
  return (line) => {
    const costs = costOf(line)
    const { goods_num, jhdj: dj, jhje: je, jk: zk, ...counted } = countjhshoopinfo({ ...line, ...costs, goods_num: line.sl, jhdj: costs.ckjj } as Row, 'sl')
    return { ...counted, detailId: company.newId(), sl: goods_num, dj, je, zk, cglb: '正常进货' }
  }
}

/** A new line of a requisition: no money, but boxes, area and weight */
export const requisitionLine = ({ newId }: Company) => (line: Row): Row => {
  const { goods_num: sl, jqje: _, jhje: __, ...counted } = countshoopinfo({ ...line, goods_num: line.sl } as Row, 'sl')
  return { ...counted, mxid: newId(), sl }
}

/** A maker supplies its own brands, a wholesaler all of them. */
export function isSuppliedBy({ suppliers, goods }: Company, gysbm: unknown): (item: Row) => boolean {
  const name = suppliers.find((supplier) => supplier.gysbm === gysbm)?.gysmc ?? ''
  const own = new Set(goods.filter(({ ppmc }) => name.startsWith(ppmc.slice(0, 2))).map(({ spbm }) => spbm))
  return ({ spbm }) => !own.size || own.has(spbm)
}

/** The lines of an order that are neither delivered nor passed on by effective bills, from a supplier where one is given */
export function buyable(company: Company, gysbm?: unknown): (order: Bill) => Row[] {
  const [progress, deliveredOf, costOf, isSupplied] = [purchasing(company), deliveryOf(company), costsOf(company), isSuppliedBy(company, gysbm)]
  return (order) => linesOf(order).filter(isSupplied)
    .map((line): Row => ({ ...line, ...deliveredOf(order, line), ...progress.order(line), ...costOf(line) })).filter(({ wcksl, left }) => wcksl && left)
}

/** What is neither requested nor bought yet of the goods that an order has still to deliver, as lines that name it */
export const missingOf = (company: Company, order: Bill): Row[] => buyable(company)(order).map((line) => ({
  ...pick(line, facts), sl: Math.min(line.wcksl, line.cgwglsl), dhid: line.mxid, dhdh: order.header.xtdh, dhrq: line.shrq ?? '',
})).filter(({ sl }) => sl)
