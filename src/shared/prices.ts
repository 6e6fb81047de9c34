import type { CommonLine } from './goods-line'
import type { BillHeader } from './header'

/** A price; empty where there is none */
export type Price = number | ''

/** What prices that hold for a while say alike, be they for packages or in a promotion */
export interface PriceHeader extends Omit<BillHeader, 'zbdh'> {
  /** 促销日期从 and 促销日期到 */
  cxrqc: string
  cxrqd: string
  /** 促销部门: several, joined by commas, and their ids */
  cxbm: string
  cxbmId: string
}

/** Goods with a price of their own in a package or a promotion */
export interface PriceLine extends CommonLine {
  /** 标准单价, as the arithmetic uses it and as it is saved */
  ybzdj: number | string
  bzdj: number | string
  /** 原价金额; only packages have amounts */
  jqje?: number | string
  /** 促销折扣: the share of the standard price that is charged */
  jk: number | string
  /** 促销单价 */
  jhdj: number | string
  /** 促销金额 */
  jhje?: number | string
  /** 销售类别 */
  xslb: string
}
