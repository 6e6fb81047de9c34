import { countjhshoopinfo, countshoopinfo } from '../../src/shared/lines'
import { clean, numberOf } from '../../src/shared/numbers'
import { idOf, linesOf, type Bill, type Row } from '../company/bill-store'
import { leftOf, takenBy } from '../kinds/takes'
import { storages } from '../../src/shared/sales'
import { takings } from '../../src/shared/takes'
import type { Company } from '../company/company'
import { progress as deliveryOf } from './order-progress'
import { pricesFor } from '../money/prices'
import { Refusal } from '../calls/reply'
import { pick } from '../calls/select'
import { shortages } from './stock'

/** What stock-ins have brought of the lines that theirs were first asked for by */
function receivedFor({ bills }: Company, link: 'dhid' | 'qgid'): (line: Row) => number {
  const sums = new Map<number, number>()
  for (const line of bills.effective(...storages).flatMap(linesOf)) sums.set(Number(line[link]), clean((sums.get(Number(line[link])) ?? 0) + numberOf(line.sl)))
  return (line) => sums.get(idOf(line)) ?? 0
}

/**
 * How far the lines of orders, requisitions and purchases have got on their way into the warehouse, under the names by
 * which pickers and reports know the figures. `left` is what effective bills have left of a line.
 */
export function purchasing(company: Company) {
  const { buying, buyingRequested, receiving } = takings
  const [linked, requested, requestedBought, received] = [
    takenBy(company, buying), takenBy(company, buying, { by: ['requisition'] }), takenBy(company, buyingRequested), takenBy(company, receiving),
  ]
  const bought = takenBy(company, { ...buying, passedOn: undefined }, { by: ['purchase'] })
  const [receivedForOrder, receivedAsRequested] = [receivedFor(company, 'dhid'), receivedFor(company, 'qgid')]
  return {
    order(line: Row) {
      const { done, held } = linked(line)
      const open = leftOf(line, held)
      return {
        qgsl: requested(line).done, qgglsl: held, qgwglsl: open, cgsl: bought(line).done, cgglsl: held, cgwglsl: open,
        rksl: receivedForOrder(line), left: leftOf(line, done),
      }
    },
    requisition(line: Row) {
      const { done, held } = requestedBought(line)
      return { cgsl: done, cgglsl: held, cgwglsl: leftOf(line, held), rksl: receivedAsRequested(line), left: leftOf(line, done) }
    },
    purchase(line: Row) {
      const { done, held } = received(line)
      return { rksl: done, rkglsl: held, rkwglsl: leftOf(line, held), left: leftOf(line, done) }
    },
  }
}

/** 未…, 部分… or 全部…: how far the lines of a bill have got together. Where nothing was done and nothing is left, all was cancelled. */
function stateOf(word: string, lines: { done: number, left: number }[]): string {
  const isOpen = !lines.length || lines.some(({ left }) => left)
  if (!lines.some(({ done }) => done)) return isOpen ? `未${word}` : '全部取消'
  return `${isOpen ? '部分' : '全部'}${word}`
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

/** Who supplies a brand stands in its record. A wholesaler, whom no record names, has all of them; a brand without a supplier comes from anybody. */
export function isSuppliedBy({ brands, goods }: Company, gysbm: unknown): (item: Row) => boolean {
  const named = brands.filter((brand) => brand.gysbm)
  const own = new Set(named.filter((brand) => brand.gysbm === gysbm).map(({ ppmc }) => ppmc))
  if (!own.size) return () => true
  const others = new Set(named.filter(({ ppmc }) => !own.has(ppmc)).map(({ ppmc }) => ppmc))
  const foreign = new Set(goods.filter(({ ppmc }) => others.has(ppmc)).map(({ spbm }) => spbm))
  return ({ spbm }) => !foreign.has(spbm)
}

/** The lines of an order that are neither delivered nor passed on by effective bills, from a supplier where one is given */
export function buyable(company: Company, gysbm?: unknown): (order: Bill) => Row[] {
  const [progress, deliveredOf, costOf, isSupplied] = [purchasing(company), deliveryOf(company), costsOf(company), isSuppliedBy(company, gysbm)]
  return (order) => linesOf(order).filter(isSupplied)
    .map((line): Row => ({ ...line, ...deliveredOf(order, line), ...progress.order(line), ...costOf(line) })).filter(({ wcksl, left }) => wcksl && left)
}

/** What neither lies there for an order nor is requested or bought for it yet, as lines that name it */
export function missingOf(company: Company, order: Bill): Row[] {
  const short = new Map(shortages(company, linesOf(order)).map(({ line, missing }) => [line.mxid, missing]))
  const lines = buyable(company)(order).map((line) => {
    const onItsWay = Math.max(0, line.cgglsl - line.rksl)
    const sl = Math.min(line.cgwglsl, clean((short.get(line.mxid) ?? 0) - onItsWay))
    return { ...pick(line, facts), sl, dhid: line.mxid, dhdh: order.header.xtdh, dhrq: line.shrq ?? '' }
  }).filter(({ sl }) => sl > 0)
  if (!lines.length) throw new Refusal('订货单的商品都有库存，或已在采购，无需再采购！')
  return lines
}
