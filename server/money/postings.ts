import { billKinds } from '../../src/shared/bill-kinds'
import { clean, numberOf, shareOf, sumOf } from '../../src/shared/numbers'
import type { Body } from '../calls/call'
import { type Bill, idOf, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { allDepartments, branchesOf } from '../company/people'
import { deliveries, orders, returns } from '../../src/shared/sales'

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
  const amounts = (kind: PostingKind, field: string, ...of: Parameters<typeof bills.effective>) => bills.effective(...of).map((bill) => posting(kind, bill, numberOf(bill.header[field])))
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

/** What stands where a department, a person or a brand should: it can be asked for like any name. */
export const unnamed = '未指定'

/** The people whom a bill names, or that it names nobody */
export const namesOf = (joined: unknown): string[] => {
  const names = String(joined ?? '').split(',').filter((name) => name && name !== '请选择')
  return names.length ? names : [unnamed]
}

/** The shop of a department; what belongs to none is done by the company itself. */
export function branchOf({ departments }: Company): (department: unknown) => string {
  const [, ...shops] = branchesOf(departments)
  const whole = allDepartments(departments)
  const branches = new Map(shops.flatMap(({ name }) => allDepartments(whole.find((one) => one.name === name)!).map((department) => [department.name, name])))
  return (department) => branches.get(String(department)) ?? departments.name
}

type Named = Pick<Posting, 'party'>

/** By what names a posting can be asked for: 分支机构, 销售部门, 业务员, 导购员, 渠道, 客户等级 and 客户 */
export function partyNames(company: Company) {
  const branch = branchOf(company)
  const own = (field: string) => ({ party }: Named) => namesOf(party[field])
  return {
    szjg: ({ party }: Named) => [branch(party.xsbm)],
    xsbm: own('xsbm'), ywy: own('ywy'), dgy: own('dgy'), xsqd: own('xsqd'), khdj: own('khdj'), khbm: own('khbm'),
  }
}

/** Whether a posting is of whom a report asks for; an empty name asks for nobody in particular, and names compare whole. */
export function isNamed<T>(names: Record<string, (one: T) => string[]>, body: Body): (one: T) => boolean {
  const asked = Object.keys(names).filter((name) => body[name])
  return (one) => asked.every((name) => names[name](one).includes(body[name]))
}
