import type { GoodsBatch, GoodsFacts } from '../goods-line'
import type { DistributorBlock } from '../parties'
import type { Price } from '../prices'

/** The money of a distributor; the server may send amounts as text. */
export interface DistributorFigures {
  /** 客户名称 */
  khmc: string
  /** 可用余额 */
  kyye: number | string
  /** 付款总金额 */
  fkzje: number | string
  /** 订货总金额 */
  dhzje: number | string
  /** 退货总金额 */
  thzje: number | string
  /** 冲销总金额 */
  cxzje: number | string
}

/** Goods of one grade and batch, and what a distributor pays for them */
export interface DistributorPrice extends GoodsFacts, GoodsBatch {
  /** 发货地点 */
  fhdd: string
  /** 标准单价 */
  bzdj: Price
  /** 分销单价 */
  fxdj: Price
  /** 促销单价 */
  cxdj?: number
}

declare module './index' {
  interface Endpoints {
    fenxiao: { rows: DistributorFigures[], khxx: DistributorBlock }
    fenxiao_price: { rows: DistributorPrice[], imgurl: string }
  }
}
