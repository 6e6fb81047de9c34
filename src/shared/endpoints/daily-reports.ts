import type { ApportionedPosting } from '../apportioned'
import type { BillHeader } from '../header'
import type { DeliveryNote } from '../kinds/delivery'
import type { Order } from '../kinds/dinhuo'
import type { ReturnNote } from '../kinds/returndetail'
import type { CustomerDocument } from '../money'
import type { CustomerFacts, ServedCustomer } from '../parties'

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

export interface DailySummaryRow extends Partial<DailyAmounts>, Pick<CustomerFacts, 'xsbm'> {
  /** 分支机构 */
  szjg: string
}

/** A bill in one of the four daily lists, with what its kind says */
export interface DailyBillRow extends Pick<BillHeader, 'kdrq' | 'xtdh' | 'lczt' | 'bz'>, CustomerFacts, Partial<DailyAmounts>,
  Partial<Pick<Order, 'ddlx' | 'ckzt' | 'jszh'>>, Partial<Pick<DeliveryNote, 'ckyj' | 'pczt' | 'skzt'>>, Partial<Pick<ReturnNote, 'thyj' | 'tkzt'>> {
  id: number
  /** The place in the whole list, counted from 1 */
  number?: number
  /** 单据类型, where it isn't the one that the list is named after */
  djlx?: string
}

/** The amounts of today, and with a `y` before them those of this month: of a department, a person or a customer */
export interface OverviewRow extends DailyAmounts, Record<`y${keyof DailyAmounts}`, number>,
  Partial<Pick<ServedCustomer, 'xsbm' | 'xsbmId' | 'ywy' | 'dgy' | 'khbm' | 'khmc'>> {}

/** 净业绩 of a branch, a department or a person, and what it is made of: 出库金额, 退货金额, 收款金额, 返点金额 and 冲销金额 */
export interface PerformanceCard extends Record<'jyj' | 'ckje' | 'thje' | 'skje' | 'fdje' | 'cxje', number>,
  Partial<Pick<DailySummaryRow, 'szjg'> & Pick<CustomerFacts, 'xsbm' | 'ywy' | 'dgy'>> {}

/** A document behind an amount of 销售业绩; a rebate says whom it went to, and who bears it. */
export interface PerformanceDetail extends CustomerDocument, Pick<ApportionedPosting, 'wlmc' | 'wlbm' | 'ftpp' | 'ftbm' | 'ftywy' | 'ftdgy'> {
  id: number
  ckje?: number
  thje?: number
  je?: number
  cxje?: number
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
