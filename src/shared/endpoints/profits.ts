import type { ApportionedPosting } from '../apportioned'
import type { GoodsBatch, GoodsFacts } from '../goods-line'
import type { CustomerDocument } from '../money'

/** The nine figures of a profit, in the order in which pages show them */
export const profitFigures = {
  ckje: '出库金额', ckcb: '出库成本', thje: '退货金额', thcb: '退货成本', fdje: '返点金额', cxje: '冲销金额', dtfy: '待摊费用', qtzc: '其他支出', qtsr: '其他收入',
} as const
export type ProfitFigure = keyof typeof profitFigures

export interface OperatingProfit extends Record<ProfitFigure, number> {
  /** By what it is split: 分支机构, 销售渠道, 销售部门, 品牌 and 员工 */
  szjg?: string
  szjgId?: number
  xsqd?: string
  xsbm?: string
  ppmc?: string
  yg?: string
  /** 订货金额 and 订货成本 */
  dhje: number
  dhcb: number
  /** 毛利润, 毛利率, 净利润 and 净利率 */
  mlr: number
  mll: number
  jlr: number
  jll: number
}

/** A class of expenses or incomes */
export interface ExpenseCategory {
  /** 类别 and 金额 */
  lb: string
  je: number
  /** 上级类别 */
  sjlb: string
}

/** A bill behind a figure of a profit, with that figure under its own name; 冲销金额 is told as `je`. */
export interface ProfitBill extends CustomerDocument, Partial<Record<ProfitFigure | 'je', number>> {
  id: number
}

/** A row of an expense or an income behind such a figure */
export interface ProfitPosting extends ApportionedPosting {
  id: number
  kdrq: string
  je: number
  /** 支出类别 or 收入类别 */
  zclb?: string
  srlb?: string
}

/** What goods have brought */
interface GoodsProfit {
  sl: number
  /** 成本单价 and 成本金额 */
  cbdj: number
  cbje: number
  /** 销售利润 */
  xslr: number
}

/** 销售利润 of a name, a customer, a bill, goods or a line of goods: each has the fields that its card shows. */
export interface SalesProfit extends Partial<ProfitBill & GoodsFacts & GoodsBatch & GoodsProfit> {
  /** 分支机构 */
  szjg?: string
  /** 销售利润 and 利润率 */
  xslr: number
  rate: number
  /** 销售金额 of goods, and of a line */
  jyje?: number
  zhje?: number
}

/** A line of a bill with what it has brought */
export interface ProfitLine extends GoodsFacts, GoodsBatch, GoodsProfit {
  /** 销售类别 */
  xslb: string
  /** 折扣, 折后单价 and 折后金额 */
  zk: number | string
  zhdj: number | string
  zhje: number
  /** 其他费用 */
  qtfy: number
}

declare module './index' {
  interface Endpoints {
    operate_list: OperatingProfit[]
    operate_second_list: { rows: OperatingProfit[], mje: number, zje: number }
    operate_summary: ExpenseCategory[] | ProfitPosting[]
    profit_list: { rows: SalesProfit[], zje: number }
    profit_detail: { rows: (ProfitBill | ProfitPosting)[] }
    profit_order: { rows: ProfitLine[] }
  }
}
