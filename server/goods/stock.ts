import type { BillDirectory } from '../../src/shared/bill-kinds'
import { clean, numberOf } from '../../src/shared/numbers'
import { isEffective, linesOf, type Bill, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import type { StockPlace } from '../company/records'
import { isReserved, leftOf, openFor, takenBy } from '../kinds/takes'
import { fits, namedFirst, placesOf } from './places'
import { deliveries, orders, storages } from '../../src/shared/sales'
import { takings } from '../../src/shared/takes'
import { groupBy } from '../calls/select'

/** Bills whose lines bring goods in (1) or take them out (-1) */
const directions: Partial<Record<BillDirectory, 1 | -1>> = {
  entrybank: 1, amountentrybank: 1, returndetail: 1, amountreturndetail: 1, delivery: -1, amountdelivery: -1, purchasereturn: -1,
}
/** Bills that move goods in other ways: from place to place, or by what was found */
const others = ['allotment', 'invent', 'amountinvent', 'scrap'] as const
const moving = [...Object.keys(directions) as BillDirectory[], ...others]

export const bringsIn = ({ kind }: Bill) => directions[kind] === 1
const isReceipt = ({ kind }: Bill) => storages.some((storage) => storage === kind)

/** What a bill moves as soon as it takes effect: what it has noted then, since its lines may leave open from where, or else what its lines say */
export function movementsOf(bill: Bill): Movement[] {
  const direction = directions[bill.kind]
  const moved = (line: Row, quantity: number): Movement => ({ kind: 'moved', bill, line, quantity })
  return bill.moved || !direction ? (bill.moved ?? []).map((note) => moved(note, note.sl)) : linesOf(bill).map((line) => moved(line, direction * numberOf(line.sl)))
}

export const movements = ({ bills }: Company): Movement[] => moving.flatMap((kind) => bills.effective(kind)).flatMap(movementsOf)

/** What an order still has to deliver of a line */
export function undelivered(company: Company): (order: Bill, line: Row) => number {
  const delivered = takenBy(company, takings.delivering)
  return ({ header }, line) => ['制订', '待审批', '生效'].includes(header.lczt) ? leftOf(line, delivered(line).done) : 0
}

export interface Untransferred {
  order: Bill
  line: Row
  /** 调拨数量 and 未调拨数量 */
  transferred: number
  left: number
}

/** 加工未调拨: lines of effective orders that are to be processed before their delivery, and haven't been brought there yet */
export function untransferred(company: Company): Untransferred[] {
  const open = undelivered(company)
  const moved = takenBy(company, takings.transferring)
  return company.bills.effective('dinhuo').flatMap((order) => linesOf(order).filter((line) => line.jg && open(order, line))
    .map((line) => ({ order, line, transferred: moved(line).done, left: leftOf(line, moved(line).done) }))).filter(({ left }) => left)
}

/**
 * How a line bears on the stock. Every quantity counts under one kind alone, so the figures of a report can be added up.
 *
 * - moved: brought in or taken out by an effective bill
 * - reserved, 预留: promised by an effective order and not delivered yet
 * - occupied, 占货: set aside in the warehouse, for an order or for a delivery that is being prepared
 * - estimated, 暂估预留: asked for by an order that isn't effective yet and may still change
 * - planned: asked for by a purchase order that isn't effective yet
 * - coming, 在途: ordered from a supplier and not received yet
 * - scrapping, 待报废: about to be written off
 */
export type StockKind = 'moved' | 'reserved' | 'occupied' | 'estimated' | 'planned' | 'coming' | 'scrapping'

/** A line of a bill, and how much of it bears on the stock */
export interface Movement {
  kind: StockKind
  bill: Bill
  line: Row
  /** Of goods that moved: above 0 in, below 0 out */
  quantity: number
}

export interface StockEntry extends Movement {
  place: StockPlace
}

const isPreparing = (bill: Bill) => !isEffective(bill) && isReserved(bill)

function promises(company: Company) {
  // What lies ready for a delivery is no longer reserved by its order as well.
  const open = openFor(company, takings.delivering)
  const ordered = orders.flatMap((kind) => company.bills.of(kind)).flatMap((bill) => {
    const kind: StockKind = isReserved(bill) ? 'occupied' : isEffective(bill) ? 'reserved' : 'estimated'
    return linesOf(bill).map((line) => ({ kind, bill, line, quantity: open(line) }))
  })
  const prepared = deliveries.flatMap((kind) => company.bills.of(kind)).filter(isPreparing)
    .flatMap((bill) => linesOf(bill).map((line) => ({ kind: 'occupied' as const, bill, line, quantity: numberOf(line.sl) })))
  return [...prepared, ...ordered]
}

function purchases(company: Company) {
  const received = takenBy(company, takings.receiving)
  return company.bills.of('purchase').flatMap((bill) => linesOf(bill)
    .map((line) => ({ kind: isEffective(bill) ? 'coming' as const : 'planned' as const, bill, line, quantity: leftOf(line, received(line).done) })))
}

const scraps = (company: Company) => company.bills.of('scrap').filter((bill) => !isEffective(bill))
  .flatMap((bill) => linesOf(bill).map((line) => ({ kind: 'scrapping' as const, bill, line, quantity: numberOf(line.sl) })))

/** The goods that lie somewhere; 虚拟商品 such as services don't. */
export const keptGoods = ({ goods }: Company) => new Set(goods.filter(({ xnsp }) => !xnsp).map(({ spbm }) => spbm))

/** All that bears on the stock, the newest bills of each kind first. Every report on the stock is made of these. */
export function stockEntries(company: Company): StockEntry[] {
  const place = placesOf(company)
  const kept = keptGoods(company)
  return [...movements(company), ...promises(company), ...purchases(company), ...scraps(company)]
    .filter(({ line, quantity }) => quantity && kept.has(line.spbm))
    .map(({ kind, bill, line, quantity }) => ({ kind, bill, line, quantity, place: place(line) }))
}

export interface StockLevel extends StockPlace {
  /** 实时库存: what lies there */
  balance: number
  /** 预留 */
  reserved: number
  /** 占货 */
  occupied: number
  /** 可售: what can be promised to the next customer; below 0 more is promised than there is */
  free: number
  /** 暂估预留 */
  estimated: number
  /** 采购: all that is to come from suppliers, planned orders included */
  ordered: number
  /** 在途: the part of it that suppliers have been told to send */
  coming: number
  /** 待报废 */
  scrapping: number
  /** 最后交易: when goods last came or went, or when the batch began while none have */
  lastMoved: string
  /** 入库日期 of what came last */
  received: string
}

const nothing: Record<StockKind, number> = { moved: 0, reserved: 0, occupied: 0, estimated: 0, planned: 0, coming: 0, scrapping: 0 }

/** The last days on which goods moved, by their places */
function lastDays(moved: StockEntry[]): Map<StockPlace, string> {
  const days = new Map<StockPlace, string>()
  for (const { place, bill: { header } } of moved) if (header.kdrq > (days.get(place) ?? '')) days.set(place, header.kdrq)
  return days
}

/** The stock of every batch in every place, as the bills have left it. */
export function stockLevels(company: Company, entries = stockEntries(company)): StockLevel[] {
  const sums = new Map<StockPlace, Record<StockKind, number>>()
  for (const { place, kind, quantity } of entries) {
    const sum = sums.get(place) ?? { ...nothing }
    sum[kind] = clean(sum[kind] + quantity)
    sums.set(place, sum)
  }
  const moves = entries.filter(({ kind }) => kind === 'moved')
  const [last, received] = [lastDays(moves), lastDays(moves.filter(({ bill }) => isReceipt(bill)))]
  return company.stock.map((place) => {
    const { moved, planned, ...sum } = sums.get(place) ?? nothing
    const balance = clean(place.opening + moved)
    return {
      ...place, ...sum, balance, free: clean(balance - sum.reserved - sum.occupied), ordered: clean(planned + sum.coming),
      lastMoved: last.get(place) ?? place.rkrq, received: received.get(place) ?? place.rkrq,
    }
  })
}

export type StockField = 'spbm' | 'spdj' | 'pc' | 'ckbm' | 'cwmc'

/** Levels that agree in some fields, together. */
export const levelsBy = (levels: StockLevel[], fields: StockField[]): StockLevel[][] =>
  groupBy(levels, (level) => fields.map((field) => level[field]).join('/'))

export interface Shortage {
  line: Row
  missing: number
  /** The places that could serve the line */
  levels: StockLevel[]
}

/** An order needs goods that nobody else was promised; a delivery takes any that aren't set aside or about to be scrapped. */
const available = {
  order: ({ free }: StockLevel) => free,
  delivery: ({ balance, occupied, scrapping }: StockLevel) => clean(balance - occupied - scrapping),
}

/** 缺货: the lines of a bill for which there is too little of the goods. They share what is there, and what they hold themselves is theirs. */
export function shortages(company: Company, lines: Row[], kind: keyof typeof available = 'order'): Shortage[] {
  const own = new Set(lines)
  const served = new Set(lines.map(({ dhmxid }) => dhmxid).filter(Boolean))
  const entries = stockEntries(company)
  const gone = new Set(entries.filter(({ kind }) => kind === 'moved').map(({ line }) => line))
  const levels = stockLevels(company, entries.filter(({ line }) => gone.has(line) || !(own.has(line) || served.has(line.mxid))))
  const left = new Map(levels.map((level) => [level, available[kind](level)]))
  const delivered = takenBy(company, takings.delivering)
  const kept = keptGoods(company)
  return namedFirst(lines.filter((line) => kept.has(line.spbm) && !gone.has(line)), (line) => {
    const fitting = levels.filter((level) => fits(level, line))
    const wanted = leftOf(line, delivered(line).done)
    let missing = wanted
    for (const level of fitting) {
      const taken = Math.min(missing, Math.max(0, left.get(level)!))
      left.set(level, clean(left.get(level)! - taken))
      missing = clean(missing - taken)
    }
    return missing > 0 ? [{ line, missing, levels: fitting }] : []
  }).flat()
}
