import { billKinds } from '../../src/shared/bill-kinds'
import { clean, inShares, numberOf, shareOf, sumOf } from '../../src/shared/numbers'
import type { Body } from '../calls/call'
import { type Bill, idOf, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { allDepartments, branchesOf } from '../company/people'
import { deliveries, orders, returns } from '../../src/shared/sales'
import { agreedShares, namesOf, sellerFields, type Seller, type Shares } from './performance'

export type PostingKind = '订货' | '出库' | '退货' | '收款' | '冲销' | '返点'

/** What an effective bill has done on a day. Every report on the company's business adds up these and nothing else. */
export interface Posting {
  kind: PostingKind
  day: string
  amount: number
  /** The part of it that counts as performance: lines without 计业绩 don't */
  performance: number
  /** 单据类型 */
  djlx: string
  bill: Bill
  /** The goods of an order that were cancelled, where the posting is about them */
  cancelled?: Row
  /** The row of an expense */
  row?: Row
  /** The customer, and who serves them */
  party: Row
  /** Whose it is, where people have agreed on that */
  shares?: Record<Seller, Shares>
  /** Whose it is of those who serve the customer, once it is shared among them */
  seller?: Partial<Record<Seller, string>>
}

const posting = (kind: PostingKind, bill: Bill, amount: number, more: Partial<Posting> = {}): Posting =>
  ({ kind, day: bill.header.kdrq, amount, performance: amount, djlx: billKinds[bill.kind].name, bill, party: bill.header, ...more })

/** Of the amount of a bill, that of the lines with 计业绩 */
function performanceOf({ header, blocks: { detail = [] } }: Bill): number {
  const without = detail.filter(({ jyj }) => jyj === false || jyj === 'false' || jyj === 0)
  return clean(numberOf(header.zje) - sumOf(without, ({ jhje }) => jhje))
}

/** Orders count when they are made, and below 0 when goods of them are cancelled; or what was cancelled never counts. */
export const orderPostings = ({ bills }: Company, withCancelled = true): Posting[] => bills.effective(...orders).flatMap((bill) => {
  const { header: { zje, qxje }, blocks: { cancel = [] } } = bill
  if (!withCancelled) return posting('订货', bill, clean(numberOf(zje) - numberOf(qxje)))
  return [posting('订货', bill, numberOf(zje)), ...cancel.map((record) => posting('订货', bill, -numberOf(record.qxje), { day: record.qxrq, cancelled: record }))]
})

/** 订单类型: what was cancelled of an order is none of its own type. */
export const orderTypeOf = ({ cancelled, bill }: Posting): string => cancelled ? cancelledType : bill.header.ddlx
export const cancelledType = '取消'

/** All that customers have ordered, got, returned, paid and been let off */
export function salesPostings(company: Company, { withCancelled = true } = {}): Posting[] {
  const { bills } = company
  const amounts = (kind: PostingKind, field: string, ...of: Parameters<typeof bills.effective>) => bills.effective(...of).map((bill) => posting(kind, bill, numberOf(bill.header[field]), { shares: agreedShares(bill) }))
  const goods = (kind: PostingKind, of: typeof deliveries | typeof returns) =>
    bills.effective(...of).map((bill) => posting(kind, bill, numberOf(bill.header.zje), { performance: performanceOf(bill) }))
  const money = [
    ...amounts('收款', 'skje', 'receivables'), ...amounts('收款', 'ysje', 'advancereceived'), ...amounts('收款', 'ysje', ...orders),
    // They count where the goods were delivered, and an offset may hold documents of several customers.
    ...bills.effective('receivables', 'charge').flatMap((bill) => (bill.blocks.writeoff ?? []).map((row) => posting('冲销', bill, numberOf(row.cxje), { party: { ...bill.header, ...row } }))),
  ]
  // Goods that are given away have their cost as well.
  return [...orderPostings(company, withCancelled), ...goods('出库', deliveries), ...goods('退货', returns), ...money.filter(({ amount }) => amount)]
}

/** Goods behind a posting, with `sl` of them, and what they came to */
export interface PostedLine { line: Row, amount: number }

/** The lines of goods that make up a posting */
export function postedLines({ kind, cancelled, amount, bill: { blocks: { detail = [] } } }: Posting): PostedLine[] {
  if (kind === '收款' || kind === '冲销' || kind === '返点') return []
  if (cancelled) {
    const line = detail.find((one) => idOf(one) === cancelled.detailId) ?? cancelled
    return [{ line: { ...line, sl: -cancelled.qxsl, pf: -shareOf(line.pf, cancelled.qxsl, line.sl), qtfy: 0 }, amount }]
  }
  const lines = detail.map((line): PostedLine => ({ line, amount: numberOf(line.jhje) }))
  // The amount of a bill is rounded once; the lines that make it up are brought to it.
  const rest = clean(amount - sumOf(lines, (one) => one.amount))
  if (rest && lines[0]) lines[0].amount = clean(lines[0].amount + rest)
  return lines
}

/** The shop of a department; what belongs to none is done by the company itself. */
export function branchOf({ departments }: Company): (department: unknown) => string {
  const [, ...shops] = branchesOf(departments)
  const whole = allDepartments(departments)
  const branches = new Map(shops.flatMap(({ name }) => allDepartments(whole.find((one) => one.name === name)!).map((department) => [department.name, name])))
  return (department) => branches.get(String(department)) ?? departments.name
}

export type Named = Pick<Posting, 'party' | 'shares' | 'seller'>
type Names<One> = Record<string, (one: One) => string>

/** By what names a posting can be asked for: 分支机构, 销售部门, 业务员, 导购员, 渠道, 客户等级 and 客户 */
export function partyNames(company: Company) {
  const branch = branchOf(company)
  const own = (field: string) => ({ party }: Named) => namesOf(party[field])[0]
  const sold = (field: Seller) => ({ party, seller }: Named) => seller?.[field] ?? namesOf(party[field])[0]
  return {
    szjg: ({ party }: Named) => branch(party.xsbm),
    xsbm: own('xsbm'), ywy: sold('ywy'), dgy: sold('dgy'), xsqd: own('xsqd'), khdj: own('khdj'), khbm: own('khbm'),
  }
}

/** Gives the parts of something by their weights: what differs from the whole */
export type Split<One> = (one: One, weights: number[]) => Partial<One>[]

/** What each of those has who have sold something together: in equal parts, unless they have agreed otherwise */
function amongSellers<One extends Named>(one: One, field: Seller, split: Split<One>): One[] {
  const shares = (one.shares?.[field] ?? namesOf(one.party[field]).map((name): Shares[number] => [name, 1])).filter(([, weight]) => weight)
  const parts = shares.length > 1 ? split(one, shares.map(([, weight]) => weight)) : [{}]
  return shares.map(([name], index) => ({ ...one, ...parts[index], seller: { ...one.seller, [field]: name } }))
}

/**
 * Gives what of something is of whom a report asks for, or whose names it tells (`told`); an empty name asks for nobody
 * in particular, and names compare whole. People who have sold together share it, so that what all have comes to the whole.
 */
export function partsOf<One extends Named>(names: Names<One>, split: Split<One>, body: Body, told: readonly string[] = []): (one: One) => One[] {
  const asked = Object.keys(names).filter((name) => body[name])
  const shared = sellerFields.filter((field) => [...asked, ...told].some((name) => names[name] === names[field]))
  return (one) => shared.reduce((parts, field) => parts.flatMap((part) => amongSellers(part, field, split)), [one])
    .filter((part) => asked.every((name) => names[name](part) === body[name]))
}

/** Figures in parts by their weights */
export function inParts<Field extends string>(figures: Partial<Record<Field, unknown>>, weights: number[]): Record<Field, number>[] {
  const shares = Object.entries(figures).map(([field, figure]) => [field, inShares(numberOf(figure), weights)] as const)
  return weights.map((_, index) => Object.fromEntries(shares.map(([field, parts]) => [field, parts[index]])) as Record<Field, number>)
}

/** The same for postings, by the names of `partyNames` */
export const postingParts = (company: Company, body: Body, told?: readonly string[]) =>
  partsOf<Posting>(partyNames(company), ({ amount, performance }, weights) => inParts({ amount, performance }, weights), body, told)
