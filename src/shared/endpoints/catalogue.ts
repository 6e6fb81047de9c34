import type { GoodsBatch, GoodsFacts, GoodsPlace } from '../goods-line'
import type { Id } from '../id'
import type { Package } from '../kinds/group'
import type { GoodsLine } from '../lines'
import type { Price } from '../prices'

/** A goods item as the choosers list it: what a new line starts with, and its prices */
export interface GoodsRow extends GoodsLine, GoodsFacts {
  spgg: string
  /** 商品等级 */
  spdj: string
  /** 批次色号 */
  shhkj: string
  /** The address before the path of the picture */
  imgurl: string
  /** 标准单价 */
  ybzdj?: Price
  /** 执行单价: the price for the customer of the bill */
  bzdj?: Price
  /** 分销单价 */
  fxdj?: Price
  /** 参考进价 */
  ckjj?: Price
}

/** What lies of one batch in one place; some may not see how much. */
export interface StockRow extends GoodsBatch, GoodsPlace {
  spbm: string
  warehouseId: Id
  /** 仓位; not every server tells its id */
  cwid?: Id
  /** 实时库存 */
  sskc: number | ''
  /** 预留数量 */
  ylsl: number | ''
  /** 占货数量 */
  zhsl: number | ''
  /** 可售库存 */
  kskc: number | ''
}

/** 使用位置 */
export interface UsePlace {
  name: string
  children?: UsePlace[] | null
}

/** 套餐: goods that are sold together at prices of their own */
export interface PackageRow extends Pick<Package, 'groupId' | 'tcmc' | 'cxzje' | 'khdj' | 'xsqd' | 'bz'> {
  /** 促销日期从 and 促销日期到, in milliseconds */
  cxrqc: number
  cxrqd: number
}

/** A line of a package; its other fields are those of a bill's line, as the server names them. */
export interface PackageLine extends Record<string, unknown> {
  detailId: Id
  /** 每套数量 */
  sl?: number
  /** 套餐单价 */
  cxdj?: number
  /** 参考进价 */
  ckjj?: Price
}

declare module './index' {
  interface Endpoints {
    goos_list: { data: GoodsRow[], total: number }
    pc_list: { rows: StockRow[] }
    place_list: UsePlace[]
    delivery_chooseGroupPrice: PackageRow[]
    delivery_chooseGroupDetail: PackageLine[]
  }
}
