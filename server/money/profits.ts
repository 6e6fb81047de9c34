import { clean, numberOf, rounded, sumOf } from '../../src/shared/numbers'
import { type Bill, idOf, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { costPostings } from './expenses'
import { namesOf, partyNames, salesPostings, type Posting } from './postings'

/** 出库, 退货 and 订货 with their costs, 返点, 冲销, 待摊费用, 其他支出 and 其他收入 */
export const profitFields = ['ckje', 'ckcb', 'thje', 'thcb', 'dhje', 'dhcb', 'fdje', 'cxje', 'dtfy', 'qtzc', 'qtsr'] as const
export type ProfitField = (typeof profitFields)[number]
type Amounts = Partial<Record<ProfitField, number>>

/** What a line of goods, a write-off or an expense does to the profit */
export interface ProfitPart {
  day: string
  /** 单据类型 */
  djlx: string
  bill: Bill
  /** The customer and who serves them, or to whom an expense is apportioned */
  party: Row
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

/** The lines behind a posting of goods, with what they came to and cost. 其他费用 counts with the order: once paid, it is an expense. */
function linesOf({ kind, cancelled, amount, bill: { blocks: { detail = [] } } }: Posting): [line: Row, amount: number, cost: number][] {
  const costOf = ({ cbdj }: Row, quantity: number) => rounded(numberOf(cbdj) * quantity, 2)
  if (cancelled) {
    const line = detail.find((one) => Number(idOf(one)) === cancelled.detailId) ?? cancelled
    return [[{ ...line, sl: -cancelled.qxsl }, amount, -costOf(line, cancelled.qxsl)]]
  }
  const lines = detail.map((line): [Row, number, number] =>
    [line, numberOf(line.jhje), clean(costOf(line, numberOf(line.sl)) + (kind === '订货' ? numberOf(line.qtfy) : 0))])
  // The amount of a bill is rounded once; the lines that make it up are brought to it.
  const rest = clean(amount - sumOf(lines, ([, money]) => money))
  if (rest && lines[0]) lines[0][1] = clean(lines[0][1] + rest)
  return lines
}

function partsOf(posting: Posting): ProfitPart[] {
  const { kind, day, djlx, bill, party, amount } = posting
  const part = { day, djlx, bill, party }
  if (kind === '收款' || kind === '返点') return []
  if (kind === '冲销') return [{ ...part, amounts: { cxje: amount } }]
  const [field, costField] = goodsFields[kind]
  return linesOf(posting).map(([line, money, cost]) => ({ ...part, line, amounts: { [field]: money, [costField]: cost } }))
}

/** All that effective bills mean for the profit */
export const profitParts = (company: Company): ProfitPart[] => [
  ...salesPostings(company).flatMap(partsOf),
  ...costPostings(company).map(({ kind, amount, ...part }) => ({ ...part, amounts: { [costFields[kind]]: amount } })),
]

/** The sum of each amount, and 毛利润, 净利润 and their rates; before the goods are delivered, by what was ordered */
export function profitOf(parts: ProfitPart[], isExpected = false) {
  const sums = Object.fromEntries(profitFields.map((field) => [field, sumOf(parts, ({ amounts }) => amounts[field] ?? 0)])) as Record<ProfitField, number>
  const { ckje, ckcb, thje, thcb, dhje, dhcb, fdje, cxje, dtfy, qtzc, qtsr } = sums
  const sold = isExpected ? dhje : clean(ckje - thje)
  const mlr = clean(sold - (isExpected ? dhcb : ckcb - thcb))
  const jlr = clean(mlr - fdje - cxje - dtfy - qtzc + qtsr)
  const rate = (profit: number) => sold ? rounded(profit / sold * 100, 2) : 0
  return { ...sums, sold, mlr, mll: rate(mlr), jlr, jll: rate(jlr) }
}

/** By what names a part can be asked for; 业务员 is also `yg`. A brand takes its own lines of a bill. */
export function profitNames(company: Company) {
  const brands = new Map(company.goods.map(({ spbm, ppmc }) => [spbm, ppmc]))
  const names = partyNames(company)
  return { ...names, yg: names.ywy, ppmc: ({ party, line }: ProfitPart) => namesOf(line ? brands.get(line.spbm) ?? line.ppmc : party.ppmc) }
}
export type ProfitNames = ReturnType<typeof profitNames>
export type ProfitName = keyof ProfitNames
