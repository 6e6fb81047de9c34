import { clean, numberOf, rounded, sumOf } from '../../src/shared/numbers'
import type { Body } from '../calls/call'
import { pick } from '../calls/select'
import type { Bill, Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { costPostings } from './expenses'
import { namesOf } from './performance'
import { inParts, partsOf, partyNames, postedLines, salesPostings, type Named, type Posting, type Split } from './postings'

/** 出库, 退货 and 订货 with their costs, 返点, 冲销, 待摊费用, 其他支出 and 其他收入 */
const profitFields = ['ckje', 'ckcb', 'thje', 'thcb', 'dhje', 'dhcb', 'fdje', 'cxje', 'dtfy', 'qtzc', 'qtsr'] as const
export type ProfitField = (typeof profitFields)[number]
type Amounts = Partial<Record<ProfitField, number>>

/** What a line of goods, a write-off or an expense does to the profit */
export interface ProfitPart extends Named {
  day: string
  /** 单据类型 */
  djlx: string
  bill: Bill
  amounts: Amounts
  /** The goods, with `sl` of them */
  line?: Row
  /** 费用类别 */
  category?: string
  /** The row of an expense */
  row?: Row
}

const goodsFields = { 出库: ['ckje', 'ckcb'], 退货: ['thje', 'thcb'], 订货: ['dhje', 'dhcb'] } as const
const costFields = { 返点: 'fdje', 待摊费用: 'dtfy', 其他支出: 'qtzc', 其他收入: 'qtsr' } as const

/** What the goods of a line cost that was delivered or came back */
type CostOf = (line: Row) => number

function profitsOf(posting: Posting, costOf: CostOf): ProfitPart[] {
  const { kind, day, djlx, bill, party, amount } = posting
  const part = { day, djlx, bill, party }
  if (kind === '冲销') return [{ ...part, amounts: { cxje: amount } }]
  if (kind === '收款' || kind === '返点') return []
  const [field, costField] = goodsFields[kind]
  // What an order will cost stands on it. 其他费用 counts there alone: once paid, it is an expense.
  const cost = (line: Row) => kind === '订货' ? clean(rounded(numberOf(line.cbdj) * numberOf(line.sl), 2) + numberOf(line.qtfy)) : costOf(line)
  return postedLines(posting).map(({ line, amount: money }) => ({ ...part, line, amounts: { [field]: money, [costField]: cost(line) } }))
}

/** All that effective bills mean for the profit */
export const profitParts = (company: Company, costOf: CostOf): ProfitPart[] => [
  ...salesPostings(company).flatMap((posting) => profitsOf(posting, costOf)),
  ...costPostings(company).map(({ kind, amount, ...part }) => ({ ...part, amounts: { [costFields[kind]]: amount } })),
]

/** The sum of each amount, and 毛利润, 净利润 and their rates; before the goods are delivered, by what was ordered */
export function profitOf(parts: ProfitPart[], isExpected = false) {
  const sums = Object.fromEntries(profitFields.map((field) => [field, sumOf(parts, ({ amounts }) => amounts[field] ?? 0)])) as Record<ProfitField, number>
  const { ckje, ckcb, thje, thcb, dhje, dhcb, fdje, cxje, dtfy, qtzc, qtsr } = sums
  const sold = isExpected ? dhje : clean(ckje - thje)
  const mlr = clean(sold - (isExpected ? dhcb : ckcb - thcb))
  const jlr = clean(mlr - fdje - cxje - dtfy - qtzc + qtsr)
  // Where more came back than was sold there are no sales of which it could be a share.
  const rate = (profit: number) => sold > 0 ? rounded(profit / sold * 100, 2) : 0
  return { ...sums, sold, mlr, mll: rate(mlr), jlr, jll: rate(jlr) }
}

/** By what names a part can be asked for; 业务员 is also `yg`. A brand takes its own lines of a bill. */
export function profitNames(company: Company) {
  const brands = new Map(company.goods.map(({ spbm, ppmc }) => [spbm, ppmc]))
  const names = partyNames(company)
  return { ...names, yg: names.ywy, ppmc: ({ party, line }: ProfitPart) => namesOf(line ? brands.get(line.spbm) ?? line.ppmc : party.ppmc)[0] }
}
export type ProfitNames = ReturnType<typeof profitNames>
export type ProfitName = keyof ProfitNames

const splitProfit: Split<ProfitPart> = ({ amounts, line }, weights) => {
  const goods = inParts(pick(line ?? {}, ['sl', 'qtfy']), weights)
  return inParts(amounts, weights).map((part, index) => ({ amounts: part, line: line && { ...line, ...goods[index] } }))
}

/** What of a profit is of whom a report asks for, or whose names it tells */
export const partsOfProfit = (company: Company, body: Body, told?: readonly ProfitName[]) => partsOf(profitNames(company), splitProfit, body, told)
