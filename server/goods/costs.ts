import { clean, numberOf, rounded, sumOf } from '../../src/shared/numbers'
import { returns, storages } from '../../src/shared/sales'
import { groupBy } from '../calls/select'
import { idOf, linesOf, type Bill, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import type { StockPlace } from '../company/records'
import { fees } from '../money/payables'
import { pricesFor } from '../money/prices'
import { fits, placesOf } from './places'
import { keptGoods, movements, type Movement, type StockLevel } from './stock'

/** What lies in a place, what all of it cost, and 成本单价: of what lay there last, where nothing is left */
interface Holding {
  quantity: number
  value: number
  price: number
  /** Goods that left before those had come that are there now: what they were taken from has been taken back. */
  waiting: (() => void)[]
}

/** What goods have cost the company: those in each place, and those that came or went */
export interface GoodsCosts {
  at: (place: Row) => Readonly<Pick<Holding, 'value' | 'price'>>
  /** By the line or the note that a movement stands on; below 0 for goods that went */
  moved: (line: Row) => number
  /** 成本金额 of a line that was delivered or brought back. What lies in no warehouse costs nothing before it is paid for. */
  of: (line: Row) => number
}

/** Those that have noted where their goods went did so in the order of their notes. The others came before, day by day. */
const inOrder = (one: Bill, other: Bill) =>
  (one.moved?.[0]?.id ?? 0) - (other.moved?.[0]?.id ?? 0) || one.header.kdrq.localeCompare(other.header.kdrq)

/** Parts of an amount that add up to it, to the cent */
function split(amount: number, weights: number[]): number[] {
  const whole = sumOf(weights, (weight) => weight)
  let [share, given] = [0, 0]
  return weights.map((weight) => {
    share += whole ? weight / whole : 1 / weights.length
    const part = clean(rounded(amount * share, 2) - given)
    given = clean(given + part)
    return part
  })
}

/** 入库金额 and the like: what is owed for the goods of a bill, with all that bringing them has cost, for each of its movements */
function paidFor(bill: Bill, moved: Movement[]): number[] | undefined {
  const isReceipt = storages.some((kind) => kind === bill.kind)
  if (!isReceipt && bill.kind !== 'purchasereturn') return
  const lines = new Map(linesOf(bill).map((line) => [idOf(line), line]))
  const owed = rounded(numberOf(bill.header.zje), 2) + (isReceipt ? sumOf(fees, ({ total }) => bill.header[total]) : 0)
  return split(owed, moved.map(({ line: note, quantity }) => {
    const line = lines.get(idOf(note)) ?? note
    const amount = isReceipt ? sumOf(['cgje', 'yf', 'zxf', 'qtfy'], (field) => line[field]) : numberOf(line.je)
    return amount * Math.abs(quantity) / numberOf(line.sl)
  }))
}

/**
 * Works out what goods cost from all that has moved them. They are worth the moving average of 入库单价 and leave with it;
 * what is transferred or comes back from a customer keeps its own, and what goes back to a supplier takes along what that
 * pays for it. So a bill that is taken back leaves no trace, whatever has happened since.
 */
export function goodsCosts(company: Company): GoodsCosts {
  const [placeOf, kept] = [placesOf(company), keptGoods(company)]
  const held = new Map<StockPlace, Holding>()
  const values = new Map<Row, number>()
  const ofLines = new Map<number, { quantity: number, value: number }>()
  let isOver = false

  function at(line: Row): Holding {
    const place = placeOf(line)
    const { opening: quantity, cbdj: price } = place
    const here = held.get(place) ?? { quantity, price, value: rounded(quantity * price, 2), waiting: [] }
    held.set(place, here)
    return here
  }

  function book({ line, quantity }: Movement, value: number) {
    const here = at(line)
    here.quantity = clean(here.quantity + quantity)
    here.value = clean(here.value + value)
    if (here.quantity > 0) here.price = here.value / here.quantity
    values.set(line, value)
    const before = ofLines.get(idOf(line)) ?? { quantity: 0, value: 0 }
    ofLines.set(idOf(line), { quantity: clean(before.quantity + quantity), value: clean(before.value + value) })
  }

  function arrive(entry: Movement, value = rounded(entry.quantity * at(entry.line).price, 2)) {
    book(entry, value)
    for (const leave of at(entry.line).waiting.splice(0)) leave()
  }

  function leave(entry: Movement, paid?: number, arriving?: Movement) {
    const [here, quantity] = [at(entry.line), -entry.quantity]
    if (quantity > here.quantity && !isOver) return void here.waiting.push(() => leave(entry, paid, arriving))
    // The last ones take along all that is left, and no more is taken than there is.
    const value = quantity === here.quantity ? here.value : paid === undefined ? rounded(quantity * here.price, 2) : Math.min(paid, here.value)
    book(entry, -value)
    if (arriving) arrive(arriving, numberOf(arriving.line.cbdj) ? rounded(arriving.quantity * arriving.line.cbdj, 2) : value)
  }

  /** What goods cost when they were delivered that a customer brings back now */
  function costBefore({ bill, line: note, quantity }: Movement): number | undefined {
    if (!returns.some((kind) => kind === bill.kind)) return
    const line = linesOf(bill).find((one) => idOf(one) === idOf(note)) ?? note
    const delivered = ofLines.get(Number(line.ckmxid))
    return delivered && rounded(delivered.value * quantity / delivered.quantity, 2)
  }

  const moved = movements(company).filter(({ line }) => kept.has(line.spbm))
  for (const entries of groupBy(moved, ({ bill }) => bill).toSorted(([one], [other]) => inOrder(one.bill, other.bill))) {
    const { bill } = entries[0]
    const paid = paidFor(bill, entries)
    for (const [index, entry] of entries.entries()) {
      // A transfer notes in turn what left and where it arrived.
      if (entry.quantity < 0) leave(entry, paid?.[index], bill.kind === 'allotment' ? entries[index + 1] : undefined)
      else if (bill.kind !== 'allotment') arrive(entry, paid?.[index] ?? costBefore(entry))
    }
  }
  isOver = true
  for (const { waiting } of held.values()) for (const leave of waiting.splice(0)) leave()

  return {
    at, moved: (line) => values.get(line) ?? 0, of: (line) => Math.abs(ofLines.get(idOf(line))?.value ?? 0),
  }
}

/** 成本单价 of so many goods */
export const unitCost = (amount: number, quantity: unknown): number => numberOf(quantity) ? rounded(amount / numberOf(quantity), 4) : 0

/** What lies in some places, with what it has cost: 结存金额 and 成本单价 */
export function valued(company: Company, levels: StockLevel[]): (StockLevel & { value: number })[] {
  const costs = goodsCosts(company)
  return levels.map((level) => {
    const { value, price } = costs.at(level)
    return { ...level, value, cbdj: rounded(price, 4) }
  })
}

/** Notes what the goods of an order cost as things stand: the next purchase changes it. */
export function noteCosts(company: Company, lines: Row[] = []) {
  if (!lines.length) return
  const [costs, prices] = [goodsCosts(company), pricesFor(company)]
  for (const line of lines) {
    const place = company.stock.find((one) => fits(one, line))
    const cbdj = rounded(place ? costs.at(place).price : numberOf(prices.of(line).bzjj), 4)
    Object.assign(line, { cbdj, cbje: rounded(numberOf(line.sl) * cbdj, 2) })
  }
}
