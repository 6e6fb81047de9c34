import type { Id } from '../id'
import type { GoodsLine } from '../lines'

/** A goods item as the choosers list it: what a new line starts with, and its prices */
export interface GoodsRow extends GoodsLine {
  goodsId: number
  /** 商品编码 */
  spbm: string
  /** 商品名称 */
  spmc: string
  /** 商品规格 */
  spgg: string
  /** 商品等级 */
  spdj: string
  /** 批次色号 */
  shhkj: string
  /** 单位 */
  dw: string
  /** The picture: its path and the address before it */
  url?: string | null
  imgurl?: string
  /** 标准单价 */
  ybzdj: number
  /** 执行单价: the price for the customer of the bill */
  bzdj: number
  /** 分销单价 */
  fxdj: number
  /** 参考进价 */
  ckjj?: number
}

/** What lies of one batch in one place */
export interface StockRow {
  spbm: string
  /** 商品等级 */
  spdj: string
  /** 批次色号 */
  pc: string
  warehouseId: Id
  /** 仓库编码 */
  ckbm: string
  /** 仓库名称 */
  ckmc: string
  /** 仓位; not every server tells its id */
  cwid?: Id
  cwmc: string
  /** 实时库存 */
  sskc: number
  /** 预留数量 */
  ylsl: number
  /** 占货数量 */
  zhsl: number
  /** 可售库存 */
  kskc: number
}

/** 使用位置 */
export interface UsePlace {
  name: string
  children?: UsePlace[] | null
}

/** 套餐: goods that are sold together at prices of their own */
export interface PackageRow {
  groupId: Id
  /** 套餐名称 */
  tcmc: string
  /** 套餐金额 */
  cxzje: number
  /** 日期从, 日期到 */
  cxrqc: number
  cxrqd: number
  /** 客户等级 */
  khdj: string
  /** 销售渠道 */
  xsqd: string
  bz?: string
}

/** A line of a package; its other fields are those of a bill's line, as the server names them. */
export interface PackageLine extends Record<string, unknown> {
  detailId: Id
  /** 每套数量 */
  sl?: number
  /** 套餐单价 */
  cxdj?: number
  /** 参考进价 */
  ckjj?: number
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
