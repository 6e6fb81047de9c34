import type { BillDirectory } from '../../src/core/bill-kinds'
import { clean, numberOf } from '../../src/core/numbers'
import type { Company } from '../data/company'
import type { StockPlace } from '../data/stock'
import type { Bill, Row } from './bill-store'

/** Effective bills that bring goods in (1) or take them out (-1) */
const directions: Partial<Record<BillDirectory, 1 | -1>> = {
  entrybank: 1, amountentrybank: 1, returndetail: 1, amountreturndetail: 1, delivery: -1, amountdelivery: -1, purchasereturn: -1, scrap: -1,
}

/** One line of a bill that moved stock */
export interface Movement {
  bill: Bill
  line: Row
  /** Above 0 in, below 0 out */
  quantity: number
}

export const keyOf = ({ spbm, spdj, pc, ckbm }: Row) => [spbm, spdj, pc ?? '', ckbm].join('/')

export function movements(company: Company): Movement[] {
  return (Object.keys(directions) as BillDirectory[]).flatMap((kind) =>
    company.bills.of(kind).filter(({ header }) => header.lczt === '生效')
      .flatMap((bill) => (bill.blocks.detail ?? []).map((line) => ({ bill, line, quantity: directions[kind]! * numberOf(line.sl) }))))
}

/** What an order still has to deliver of a line */
export function undelivered(company: Company): (order: Bill, line: Row) => number {
  const delivered = new Map<unknown, number>()
  for (const kind of ['delivery', 'amountdelivery'] as const)
    for (const { header, blocks } of company.bills.of(kind))
      if (header.lczt === '生效') for (const { dhmxid, sl } of blocks.detail ?? []) delivered.set(dhmxid, (delivered.get(dhmxid) ?? 0) + numberOf(sl))
  return (order, line) => order.header.lczt === '生效' || order.header.lczt === '制订'
    ? Math.max(0, clean(numberOf(line.sl) - numberOf(line.qxsl) - (delivered.get(line.mxid) ?? 0))) : 0
}

export interface StockLevel extends StockPlace {
  /** 结存 */
  balance: number
  /** 占用: reserved for orders and deliveries */
  reserved: number
  /** 可售 */
  free: number
}

/** The stock of every batch in every place, as the bills have left it. */
export function stockLevels(company: Company): StockLevel[] {
  const moved = new Map<string, number>()
  for (const { line, quantity } of movements(company)) moved.set(keyOf(line), (moved.get(keyOf(line)) ?? 0) + quantity)
  const reserved = new Map<string, number>()
  const open = undelivered(company)
  for (const kind of ['dinhuo', 'costdinhuo'] as const)
    for (const order of company.bills.of(kind))
      if (order.header.zhzt === '已占货') for (const line of order.blocks.detail ?? []) reserved.set(keyOf(line), (reserved.get(keyOf(line)) ?? 0) + open(order, line))
  return company.stock.map((place) => {
    const balance = clean(place.opening + (moved.get(keyOf(place)) ?? 0))
    const taken = clean(reserved.get(keyOf(place)) ?? 0)
    return { ...place, balance, reserved: taken, free: clean(balance - taken) }
  })
}

/** 缺货: the lines of a bill for which there is too little of the goods, and how much is missing */
export function shortages(company: Company, lines: Row[]): { line: Row, missing: number }[] {
  const levels = stockLevels(company)
  return lines.filter(({ xnsp }) => Number(xnsp) !== 1).flatMap((line) => {
    const free = levels.filter(({ spbm, spdj, pc, ckbm }) => spbm === line.spbm && (!line.spdj || spdj === line.spdj)
      && (!line.pc || pc === line.pc) && (!line.ckbm || ckbm === line.ckbm)).reduce((sum, level) => sum + level.free, 0)
    const missing = clean(numberOf(line.sl) - free)
    return missing > 0 ? [{ line, missing }] : []
  })
}
