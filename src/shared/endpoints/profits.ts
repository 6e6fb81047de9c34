import type { CustomerFacts } from '../parties'

/** The nine figures of a profit, in the order in which pages show them */
export const profitFigures = {
  ckje: '出库金额', ckcb: '出库成本', thje: '退货金额', thcb: '退货成本', fdje: '返点金额', cxje: '冲销金额', dtfy: '待摊费用', qtzc: '其他支出', qtsr: '其他收入',
} as const
export type ProfitFigure = keyof typeof profitFigures

export interface OperatingProfit extends Record<ProfitFigure, number | string> {
  /** 分支机构 */
  szjg?: string
  szjgId?: number
  xsqd?: string
  xsbm?: string
  ppmc?: string
  /** 员工 */
  yg?: string
  /** 订货金额, 订货成本 */
  dhje: number | string
  dhcb: number | string
  /** 毛利润, 毛利率, 净利润, 净利率 */
  mlr: number | string
  mll: number | string
  jlr: number | string
  jll: number | string
}

/** A class of expenses or incomes */
export interface ExpenseCategory {
  lb: string
  je: number | string
  /** 上级类别 */
  sjlb: string
}

/** A bill, or a posting that is apportioned */
export interface ProfitDocument extends CustomerFacts, Partial<Record<ProfitFigure, number | string>> {
  id?: number
  djlx: string
  xtdh: string
  kdrq: string | number
  je?: number | string
  /** 往来单位 */
  wlmc?: string
  wlbm?: string
  /** 分摊品牌, 分摊部门, 分摊业务员, 分摊导购员 */
  ftpp?: string
  ftbm?: string
  ftywy?: string
  ftdgy?: string
  /** 支出类别, 收入类别 */
  zclb?: string
  srlb?: string
}

/** 销售利润 of a name, a customer, a bill, goods or a line of goods: each has the fields that its card shows. */
export interface SalesProfit extends ProfitDocument {
  szjg?: string
  /** 销售利润 and 利润率 */
  xslr: number | string
  rate: number | string
  goodsId?: number
  url?: string | null
  spbm?: string
  spmc?: string
  spgg?: string
  spdj?: string
  pc?: string
  ppmc?: string
  dw?: string
  sl?: number
  /** 销售金额 of goods, and of a line */
  jyje?: number | string
  zhje?: number | string
  cbdj?: number | string
  cbje?: number | string
}

/** A line of a bill with what it has brought */
export interface ProfitLine extends Pick<SalesProfit, 'goodsId' | 'url' | 'spbm' | 'spmc' | 'spgg' | 'spdj' | 'pc' | 'dw' | 'ppmc' | 'sl' | 'cbdj' | 'cbje' | 'zhje' | 'xslr'> {
  /** 销售类别 */
  xslb: string
  zk: number | string
  zhdj: number | string
  /** 其他费用 */
  qtfy: number | string
}

declare module './index' {
  interface Endpoints {
    operate_list: OperatingProfit[]
    operate_second_list: { rows: OperatingProfit[], mje: number, zje: number }
    operate_summary: ExpenseCategory[] | ProfitDocument[]
    profit_list: { rows: SalesProfit[], zje: number }
    profit_detail: { rows: ProfitDocument[] }
    profit_order: { rows: ProfitLine[] }
  }
}
