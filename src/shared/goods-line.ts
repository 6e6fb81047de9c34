import type { Id } from './id'
import { unchosen } from './input'
import type { GoodsLine } from './lines'

/** What every list and every line says of goods */
export interface GoodsFacts {
  goodsId: Id
  /** 商品图片: its path */
  url: string
  /** 商品编码 */
  spbm: string
  /** 商品名称 */
  spmc: string
  /** 商品规格 */
  spgg: string
  /** 品牌 */
  ppmc: string
  /** 单位 */
  dw: string
}

/** Which of the goods */
export interface GoodsBatch {
  /** 商品等级 */
  spdj: string
  /** 批次色号 */
  pc: string
}

/** Where goods lie */
export interface GoodsPlace {
  /** 仓库编码 */
  ckbm: string
  /** 仓库名称 */
  ckmc: string
  /** 仓位名称 */
  cwmc: string
}

/** How goods are packed */
export interface GoodsPackages {
  /** 包装单位, and 包装规格: how many pieces it holds */
  bzdw: string
  bzgg: number | string
  /** 辅助单位 of a piece, and 辅助规格: how many units it holds */
  fzdw: string
  fzgg: number | string
}

/** What all lines of bills say: the goods, which of them, how they are packed, and where they lie. Figures hold numbers, or texts as typed. */
export interface CommonLine extends GoodsLine, GoodsFacts, GoodsBatch, GoodsPlace {
  /** The saved line; empty for a line that was never saved */
  mxid: Id | null
  rowno: number
  spgg: string
  /** The address before the path of the picture */
  imgurl: string
  /** 数量 */
  goods_num: number | string
  /** 箱数 */
  xs: number | string
  /** 片数 */
  ps: number | string
  /** The warehouse and the place in it, by their ids */
  ckid: Id
  cwid: Id
  /** 说明 */
  sm: string
}

/** 取消明细: what was given up of a line of an effective bill */
export interface CancelledLine extends GoodsBatch, Omit<GoodsFacts, 'goodsId' | 'url' | 'ppmc'> {
  /** The line */
  detailId: Id
  /** 折后单价, 取消数量 and 取消金额 */
  zhdj: number | string
  qxsl: number
  qxje: number
  /** 取消人 and 取消日期 */
  qxr: string
  qxrq: string
  /** 说明 */
  sm: string
}

/** The lines of earlier bills that a line on its way to the warehouse was made from, and the numbers of these bills */
export interface LineOrigin {
  /** 订货单号 */
  dhid: Id
  dhdh: string
  /** 请购单号 */
  qgid: Id
  qgdh: string
  /** 采购单号 */
  cgid: Id
  cgdh: string
}

/** With it come the figures by which goods are packed, measured and weighed. */
export const newLine = (): CommonLine => ({
  mxid: '', rowno: 0, goodsId: '', url: '', imgurl: '', spbm: '', spmc: '', spgg: '', ppmc: '', dw: '', spdj: unchosen, pc: '',
  goods_num: 1, xs: '', ps: '', ckid: '', ckbm: unchosen, ckmc: unchosen, cwid: '', cwmc: unchosen, sm: '',
  pf: '', bzgg: '', bzdw: '', fzgg: '', fzdw: '', dz: '', dzxj: '', ordertype: '',
})

/** The fields of a line that is sold, as pages and choosers name them */
export interface SalesLine extends CommonLine {
  /** The bill that the line belongs to */
  id: Id
  /** 使用位置 */
  sywz: string
  /** 套数 */
  ts: number | string
  /** 标准单价, as the arithmetic uses it and as it is saved */
  ybzdj: number | string
  bzdj: number | string
  /** 折扣: the share of the standard price that is charged */
  jk: number | string
  /** 折后单价 */
  jhdj: number | string
  /** 折前金额 */
  jqje: number | string
  /** 折后金额 */
  jhje: number | string
  /** 计业绩, 加工, 测量, 安装 */
  jyj: boolean
  jg: boolean
  cl: boolean
  az: boolean
  /** 销售类别 */
  xslb: string
  /** 送货日期 */
  shrq: string
  /** 虚拟商品 */
  xnsp: number | string
  /** 套餐明细 that the line came with */
  tcmxid: Id
}

export const newSalesLine = (): SalesLine => ({
  ...newLine(), id: '', sywz: '', ts: '', bzdj: '', ybzdj: '', jk: '', jhdj: '', jqje: 0, jhje: '', jyj: true, jg: false, cl: false, az: true,
  xslb: unchosen, ckid: 0, cwid: 0, shrq: '', tcmxid: '', xnsp: '',
})

/** The fields of a line that is bought, as pages and choosers name them */
export interface PurchaseLine extends CommonLine {
  /** 套数 */
  ts: number | string
  /** 标准进价 */
  bzjj: number | string
  /** 参考进价 */
  ckjj: number | string
  /** 折前金额 */
  zqje: number | string
  /** 折扣: the share of the standard price that is paid */
  jk: number | string
}
