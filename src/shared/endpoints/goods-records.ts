import type { CommonLine } from '../goods-line'
import type { Id } from '../id'
import type { GoodsLine } from '../lines'

/** 商品档案, as a list tells it */
export interface GoodsRecord extends GoodsLine {
  goodsId: number
  /** 商品编码 */
  spbm: string
  /** 商品名称 */
  spmc: string
  /** 商品规格 */
  spgg: string
  /** 品牌名称 */
  ppmc: string
  /** 商品类别 */
  splb: string
  /** 单位 */
  dw: string
  /** 商品属性 */
  spsx: string
  /** 启用 */
  qy: boolean
}

/** 配件明细: one of the goods that a kit is made of. The server calls its `mxid` `bomId`. */
export interface KitLine extends CommonLine {
  associateId: Id
}

/** 标准价格, as a list tells it */
export interface StandardPriceRow extends GoodsLine {
  standardPriceId: number
  spbm: string
  spmc: string
  /** 采购参考进价 */
  ckjj: number | ''
  /** 销售标准单价 */
  bzdj: number | ''
}

declare module './index' {
  interface Endpoints {
    goosrecord_list: { data: GoodsRecord[], total: number, imgurl?: string }
  }
}
