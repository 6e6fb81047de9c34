import { isOfKind } from '@/shared/bill-kinds'
import { type OperatingProfit, type ProfitBill, type ProfitFigure, profitFigures } from '@/shared/endpoints/profits'
import { formatNum, numberOf } from '@/shared/numbers'
import { deliveries, orders, returns } from '@/shared/sales'
import type { Query } from '@/shell/page'
import { open } from '@/shell/stack'
import { plainFigures, Report, type Figure } from './report'

/** What of a profit is in stock and back from customers; the rest is rebates, write-offs, expenses and incomes. */
const goodsFigures = new Set<ProfitFigure>(['ckje', 'ckcb', 'thje', 'thcb'])
const isCost = (field: string) => field.endsWith('cb')
const shownAs = (field: string, value: unknown) => `￥${numberOf(value) ? isCost(field) ? formatNum(value) : value : 0}`

/** The number by which a ledger knows a figure */
export const codeOf = (field: ProfitFigure) => Object.keys(profitFigures).indexOf(field) + 1

/** The nine figures of a profit; each opens what it is made of, unless it is 0. */
export const profitTiles = (row: Partial<Record<ProfitFigure, unknown>>, look: (field: ProfitFigure, je: unknown) => unknown): Figure[] =>
  (Object.entries(profitFigures) as [ProfitFigure, string][])
    .map(([field, label]) => ({ label, value: shownAs(field, row[field]), open: numberOf(row[field]) ? () => look(field, row[field]) : null }))

export const rateText = (rate: unknown) => `${numberOf(rate) ? rate : 0}%`

/** The kinds of 经营利润, and what its rows are split by */
export const modes = [{ title: '实际利润', id: 1 }, { title: '预期利润', id: 2 }] as const
export const splits = { 1: '按渠道', 2: '按部门', 3: '按品牌', 4: '按综合', 5: '按个人' } as const
export type Split = keyof typeof splits
export const splitFields = { 1: 'xsqd', 2: 'xsbm', 3: 'ppmc', 5: 'yg' } as const

export const splitOptions = (...of: Split[]) => of.map((id) => ({ title: splits[id], id }))

/** 经营利润 of branches, or within one of them: goods, gross profit, what lessens it, and what is left */
export abstract class OperatingReport extends Report<OperatingProfit> {
  empty = '暂无利润数据'
  columns = 2
  /** 一级 and so on */
  protected abstract level: string

  get heading() { return super.heading.replace('(', '（') }
  /** The kind that the rows on the screen are of */
  protected get mode() { return modes[Number(this.asked.type) === 2 ? 1 : 0] }
  get subject() { return this.asked.rqc ? `${this.mode.title}：${this.asked.rqc} 至 ${this.asked.rqd}` : '' }

  protected abstract caption(row: OperatingProfit): string
  /** What a ledger has to know of a row, and what the summary of its expenses */
  protected abstract ledger(row: OperatingProfit): Query | undefined
  protected abstract share(row: OperatingProfit): Query
  /** A row that is split in every way at once knows only its gross profit. */
  protected hasExpenses = true

  card(row: OperatingProfit) { return { title: this.caption(row), figure: this.level } }

  figures(row: OperatingProfit): Figure[] {
    const ledger = this.ledger(row)
    const tiles = profitTiles(row, (field, je) => this.look(field, je, row))
    const goods = this.mode.id === 1 ? tiles.slice(0, goodsFigures.size)
      // No ledger holds orders.
      : [{ label: '订货金额', value: shownAs('dhje', row.dhje), open: null }, { label: '订货成本', value: shownAs('dhcb', row.dhcb), open: null }]
    return [
      ...plainFigures({ 毛利润: `￥${formatNum(row.mlr)}`, 毛利率: rateText(row.mll) }),
      ...this.hasExpenses ? plainFigures({ 净利润: `￥${formatNum(row.jlr)}`, 净利率: rateText(row.jll) }) : [],
      ...ledger ? goods : goods.map((figure) => ({ ...figure, open: null })),
      ...this.hasExpenses ? tiles.slice(goodsFigures.size) : [],
    ]
  }

  private look(field: ProfitFigure, je: unknown, row: OperatingProfit) {
    const { rqc, rqd } = this.asked
    const expense = ['dtfy', 'qtzc', 'qtsr'].indexOf(field) + 1
    return expense
      ? open('/pages/xsstatement/operate_summary', { rqc, rqd, type: expense, je, ...this.share(row) })
      : open('/pages/xsstatement/profit_detail', { rqc, rqd, money: codeOf(field), je, wgzt: '', ...this.ledger(row) })
  }
}

/** The bills whose goods have a ledger, in the order of the numbers by which that knows them */
const ledgerKinds = [deliveries, returns, orders]

/** Opens the goods of a bill in one of the five views, on the days, of the brand and of the people that the figure was about. */
export function openBillLedger({ id, djlx, xtdh, kdrq }: Partial<Pick<ProfitBill, 'id' | 'djlx' | 'xtdh' | 'kdrq'>>, order: number, je: unknown, { rqc, rqd, ppmc, ywy, dgy, yg }: Record<string, unknown>) {
  if (id && numberOf(je)) return open('/pages/xsstatement/profit_order', { type: ledgerKinds.findIndex((kinds) => isOfKind(djlx, ...kinds)) + 1, order, djlx, xtdh, kdrq, id, je, rqc, rqd, ppmc, ywy, dgy, yg })
}
