import { billKinds, type BillDirectory, type BillKind } from '../../src/shared/bill-kinds'
import { clean, numberOf, sharedOut } from '../../src/shared/numbers'
import { idOf, isEffective, linesOf, type Bill, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import type { StockPlace } from '../company/records'
import { isReserved, leftOf, openFor, takenBy } from '../kinds/takes'
import { fits, keyOf, namedFirst, placesOf } from './places'
import { deliveries, orders, storages } from '../../src/shared/sales'
import { takings } from '../../src/shared/takes'
import { groupBy } from '../calls/select'

/** Whether the goods of a kind come in, go out, move as its bills note, or none of this */
export const movesOf = (kind: BillDirectory) => (billKinds[kind] as BillKind).lines?.stock ?? 'none'
const moving = (Object.keys(billKinds) as BillDirectory[]).filter((kind) => movesOf(kind) !== 'none')

export const bringsIn = ({ kind }: Bill) => movesOf(kind) === 'in'
const isReceipt = ({ kind }: Bill) => storages.some((storage) => storage === kind)

/** What a bill moves as soon as it takes effect: what it has noted then, since its lines may leave open from where, or else what its lines say */
export function movementsOf(bill: Bill): Movement[] {
  const direction = { in: 1, out: -1, moves: 0, none: 0 }[movesOf(bill.kind)]
  const moved = (line: Row, quantity: number): Movement => ({ kind: 'moved', bill, line, quantity })
  return bill.moved || !direction ? (bill.moved ?? []).map((note) => moved(note, note.sl)) : linesOf(bill).map((line) => moved(line, direction * numberOf(line.sl)))
}

export const movements = ({ bills }: Company): Movement[] => moving.flatMap((kind) => bills.effective(kind)).flatMap(movementsOf)

/** What an order still has to deliver of a line */
export function undelivered(company: Company): (order: Bill, line: Row) => number {
  const delivered = takenBy(company, takings.delivering)
  return ({ header }, line) => ['制订', '待审批', '生效'].includes(header.lczt) ? leftOf(line, delivered(line).done) : 0
}

/** By which fields lines name the line of an order that they bring goods for, or deliver: transfers come first. */
export const orderLinks = [takings.transferring.link, takings.delivering.link] as const

/** Where the goods for some of an order's line lie: transfers bring them to where the order is delivered from. What none has brought lies where the line says. */
export function whereabouts(company: Company, placeOf = placesOf(company)): (line: Row, quantity: number) => [place: StockPlace | undefined, part: number][] {
  const brought = new Map<number, Map<StockPlace, number>>()
  for (const { by, link } of [takings.transferring, takings.delivering]) {
    for (const bill of company.bills.of(...by).filter((one) => isEffective(one) || isReserved(one))) {
      for (const { line, quantity } of movementsOf(bill)) {
        const source = Number(line[link])
        if (!source || (quantity < 0 && !brought.has(source))) continue
        const [place, places] = [placeOf(line), brought.get(source) ?? new Map<StockPlace, number>()]
        brought.set(source, places.set(place, clean((places.get(place) ?? 0) + quantity)))
      }
    }
  }
  return (line, quantity) => sharedOut(quantity, brought.get(idOf(line)) ?? [])
}

interface Untransferred {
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
  return company.bills.effective(...orders).flatMap((order) => linesOf(order).filter((line) => line.jg && open(order, line))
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
  /** Where it does so, if elsewhere than the line says */
  place?: StockPlace
}

export interface StockEntry extends Movement {
  place: StockPlace
}

const isPreparing = (bill: Bill) => !isEffective(bill) && isReserved(bill)

function promises(company: Company, placeOf: (line: Row) => StockPlace) {
  // What lies ready for a delivery is no longer reserved by its order as well.
  const [open, lies] = [openFor(company, takings.delivering), whereabouts(company, placeOf)]
  const ordered = orders.flatMap((kind) => company.bills.of(kind)).flatMap((bill) => {
    const kind: StockKind = isReserved(bill) ? 'occupied' : isEffective(bill) ? 'reserved' : 'estimated'
    return linesOf(bill).flatMap((line) => lies(line, open(line)).map(([place, quantity]) => ({ kind, bill, line, quantity, place })))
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

/** Draws a quantity on some places in turn; `left` is what each has to give, and less then. What they lack together is the part of no place. */
function draw<Place>(left: Map<Place, number>, places: Place[], quantity: number): [place: Place | undefined, part: number][] {
  const parts = sharedOut(quantity, places.map((place) => [place, left.get(place) ?? 0] as const))
  for (const [place, part] of parts) if (place) left.set(place, clean(left.get(place)! - part))
  return parts
}

/** Whoever first gets of what lies there: goods that are set aside or broken can be promised to nobody else. */
const precedence: StockKind[] = ['occupied', 'scrapping', 'reserved', 'estimated']

/**
 * What is about to leave, and from where: a line that names no place draws on what the others leave, and on the first place that fits
 * where nothing is left. It spares the places that fit some `wanted` lines as long as there are others.
 */
function leaving(company: Company, movements: Movement[], moved: StockEntry[], placeOf: (line: Row) => StockPlace, wanted: Row[]): StockEntry[] {
  const isWanted = (place: StockPlace) => wanted.some((line) => fits(place, line))
  const places = [...company.stock.filter((place) => !isWanted(place)), ...company.stock.filter(isWanted)]
  const left = new Map(company.stock.map((place) => [place, place.opening]))
  const give = (place: StockPlace, quantity: number) => left.set(place, clean((left.get(place) ?? 0) + quantity))
  for (const { place, quantity } of moved) give(place, quantity)
  for (const { place, quantity } of movements) if (place) give(place, -quantity)
  return precedence.flatMap((kind) => {
    const entries = movements.filter((movement) => movement.kind === kind)
    const open = new Map(entries.filter(({ place }) => !place).map((movement) => [movement.line, movement]))
    const drawn = namedFirst([...open.keys()], (line) => draw(left, places.filter((place) => left.get(place)! > 0 && fits(place, line)), open.get(line)!.quantity)
      .map(([place = placeOf(line), quantity]): StockEntry => ({ ...open.get(line)!, place, quantity })))
    return [...entries.filter((entry): entry is StockEntry => Boolean(entry.place)), ...drawn.flat()]
  })
}

/** All that bears on the stock, the newest bills of each kind first. Every report on the stock is made of these; `wanted` are lines that are about to draw on it. */
export function stockEntries(company: Company, wanted: Row[] = []): StockEntry[] {
  const [placeOf, kept] = [placesOf(company), keptGoods(company)]
  const ofKept = (some: Movement[]) => some.filter(({ line, quantity }) => quantity && kept.has(line.spbm))
  const placed = (some: Movement[]) => ofKept(some).map((movement): StockEntry => ({ ...movement, place: placeOf(movement.line) }))
  const moved = placed(movements(company))
  return [...moved, ...leaving(company, ofKept([...promises(company, placeOf), ...scraps(company)]), moved, placeOf, wanted), ...placed(purchases(company))]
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

interface Shortage {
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

/**
 * All that bears on the stock as some lines find it: what they hold themselves, or the orders that they serve, is theirs. So is what
 * they only bring elsewhere (`to`), if whoever waits for it can have it there as well.
 */
function entriesFor(company: Company, lines: Row[]): StockEntry[] {
  const [own, served] = [new Set(lines), new Set(lines.flatMap((line) => orderLinks.map((link) => Number(line[link]))).filter(Boolean))]
  const stays = ({ line, place }: StockEntry) => lines.some((one) => one.to && fits(place, one) && fits({ ...place, ...one.to }, line))
  return stockEntries(company, lines).filter((entry) => entry.kind === 'moved' || !(own.has(entry.line) || served.has(idOf(entry.line)) || stays(entry)))
}

/** 缺货: the lines of a bill for which there is too little of the goods. They share what is there. */
export function shortages(company: Company, lines: Row[], kind: keyof typeof available = 'order'): Shortage[] {
  const entries = entriesFor(company, lines)
  const gone = new Set(entries.filter((entry) => entry.kind === 'moved').map(({ line }) => idOf(line)))
  const levels = stockLevels(company, entries)
  const left = new Map(levels.map((level) => [level, available[kind](level)]))
  const delivered = takenBy(company, takings.delivering)
  const [kept, lies] = [keptGoods(company), whereabouts(company)]
  return namedFirst(lines.filter((line) => kept.has(line.spbm) && !gone.has(idOf(line))), (line) => {
    const wanted = leftOf(line, delivered(line).done)
    const elsewhere = lies(line, wanted).map(([place]) => place && keyOf(place))
    const fitting = levels.filter((level) => fits(level, line) || elsewhere.includes(keyOf(level)))
    return draw(left, fitting, wanted).filter(([level]) => !level).map(([, missing]) => ({ line, missing, levels: fitting }))
  }).flat()
}

/** What lies where for some lines, and for whom some of it is set aside */
export function stockFor(company: Company, lines: Row[]) {
  const entries = entriesFor(company, lines)
  const held = entries.filter(({ kind }) => kind === 'occupied')
  return {
    levels: stockLevels(company, entries),
    holdersAt(places: StockPlace[]): Bill[] {
      const asked = new Set(places.map(keyOf))
      return [...new Set(held.filter(({ place }) => asked.has(keyOf(place))).map(({ bill }) => bill))]
    },
  }
}

/** What a place has to give in turn: what nobody waits for, then what is about to be scrapped, and last what is set aside for others */
const turns = [available.delivery, ({ balance, occupied }: StockLevel) => clean(balance - occupied), ({ balance }: StockLevel) => balance]

/** Draws the goods of each line from the places that fit it; `isHeld` are those that are set aside for others. What is missing comes from no place. */
export function drawnFrom(levels: StockLevel[], lines: Row[]): [place: StockPlace & { isHeld: boolean } | undefined, part: number][][] {
  const left = new Map(turns.flatMap((upTo, turn) => levels.map((level) => {
    const given = Math.max(0, turns[turn - 1]?.(level) ?? 0)
    return [{ ...level, isHeld: turn === 2 }, Math.max(0, clean(upTo(level) - given))] as const
  })))
  return namedFirst(lines, (line) => draw(left, [...left.keys()].filter((place) => fits(place, line)), numberOf(line.sl)))
}
