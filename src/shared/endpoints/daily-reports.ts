import type { CustomerFacts } from '../parties'

/** What was ordered, delivered, returned and received */
export interface DailyAmounts {
  /** 订货金额 */
  dhje: number
  /** 出库金额 */
  ckje: number
  /** 退货金额 */
  thje: number
  /** 收款金额 */
  skje: number
}

export interface DailySummaryRow extends Partial<DailyAmounts> {
  /** 分支机构 */
  szjg: string
  /** 销售部门 */
  xsbm: string
}

/** A bill in one of the four daily lists */
export interface DailyBillRow extends CustomerFacts, Partial<DailyAmounts> {
  id: number
  /** The place in the whole list, counted from 1 */
  number?: number
  kdrq: string | number
  xtdh: string
  lczt: string
  /** 单据类型, where it isn't the one that the list is named after */
  djlx?: string
  /** 订单类型, 出库状态 */
  ddlx?: string
  ckzt?: string
  /** 出库依据, 派车状态, 收款状态 */
  ckyj?: string
  pczt?: string
  skzt?: string
  /** 退货依据, 退款状态 */
  thyj?: string
  tkzt?: string
  /** 结算账户 */
  jszh?: string
}

/** The amounts of today, and with a `y` before them those of this month */
export interface OverviewRow extends DailyAmounts, Record<`y${keyof DailyAmounts}`, number> {
  xsbm?: string
  xsbmId?: number
  ywy?: string
  dgy?: string
  khbm?: string
  khmc?: string
}

/** 净业绩 of a branch, a department or a person, and what it is made of */
export interface PerformanceCard extends Record<'jyj' | 'ckje' | 'thje' | 'skje' | 'fdje' | 'cxje', number> {
  szjg?: string
  xsbm?: string
  ywy?: string
  dgy?: string
}

export interface PerformanceDetail extends CustomerFacts {
  id: number
  kdrq: string | number
  djlx: string
  xtdh: string
  ckje?: number
  thje?: number
  je?: number
  cxje?: number
  /** 往来单位 of a rebate */
  wlmc?: string
  wlbm?: string
  /** 分摊品牌, 部门, 业务员 and 导购员 */
  ftpp?: string
  ftbm?: string
  ftywy?: string
  ftdgy?: string
}

/** 账户余额, 库存余额, 未入库金额, 应收欠款, 应付欠款 and 总资产 */
export type BossFigures = Record<'zhje' | 'kcje' | 'wrkje' | 'ysje' | 'yfje' | 'ze', number>

declare module './index' {
  interface Endpoints {
    daily_list: [DailySummaryRow[]]
    daily_order_list: { rows: DailyBillRow[], zje: number }
    performance_list: { rows: PerformanceCard[], zje: number }
    performance_detail: { rows: PerformanceDetail[] }
    month_daily_list: OverviewRow[]
    empl_daily_list: OverviewRow[]
    customer_daily_list: OverviewRow[]
    boss_chart: BossFigures
  }
}
