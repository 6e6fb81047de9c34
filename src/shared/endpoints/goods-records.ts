import type { CommonLine } from '../goods-line'
import type { Id } from '../id'
import type { Price } from '../prices'

/** 商品档案 */
export interface GoodsRecord {
  goodsId: number
  /** 商品编码 */
  spbm: string
  /** 商品名称 */
  spmc: string
  /** 商品规格 */
  spgg: string
  /** 品牌 */
  ppmc: string
  /** 商品类别 */
  splb: string
  /** 单位 */
  dw: string
  /** 包装单位, and how many pieces a package holds */
  bzdw: string
  bzgg: number
  /** 辅助单位, and how many units a piece holds */
  fzdw: string
  fzgg: number
  /** 单重kg */
  dz: number
  /** 助记码 */
  zjm: string
  bz: string
  /** 商品属性 */
  spsx: string
  /** 计业绩 and 包安装, as new lines begin with them */
  jyj: boolean
  az: boolean
  /** 分销商可查 and 同盟仓可查 */
  fxkc: boolean
  tmkc: boolean
  /** 虚拟商品 */
  xnsp: 0 | 1
  /** 启用 */
  qy: boolean
  /** 条码 */
  tm: string
  /** The path of its picture */
  url: string
  /** 最小库存 and 最大库存; 0 or nothing sets no limit, here and below */
  zxkc?: number
  zdkc?: number
  /** 小色号预警: less of a batch is too little to lay */
  pckc?: number
  /** 最低起订量 */
  zdqdl?: number
  /** 呆滞天数: how long they may lie without a movement */
  dzts?: number
  /** 保质天数 */
  bzts?: number
}

/** 配件明细: one of the goods that a kit is made of. The server calls its `mxid` `bomId`. */
export interface KitLine extends CommonLine {
  associateId: Id
}

/** The same as the server names it */
export type KitPart = KitLine & { bomId: number, sl: number, shhkg: string | null }

/** What a record tells of its kit */
export interface KitReply {
  goodsbom?: KitPart[]
  /** Pictures by the ids of the goods, and the address before them */
  image?: { billId: number, url: string }[]
  imgurl?: string
  /** The codes of the goods by their ids */
  spidbyspbm?: Record<string, string>
}

/** For whom a price holds, where and from when */
export interface PriceTerms {
  /** The customer with whom it was agreed */
  khmc?: string
  /** 执行机构 */
  zxjg?: string
  /** 发货地点 */
  fhdd?: string
  /** When it was last changed */
  xgsj?: string
}

/** 标准价格: what goods of a grade cost. Batch, branch, place of delivery and customer narrow it where they are given. */
export interface StandardPrice {
  standardPriceId: number
  /** 商品编码 */
  spbm: string
  /** 商品等级 */
  spdj: string
  /** 批次色号 */
  shhkj: string
  /** 执行机构 */
  zxjg: string
  zxjgId: number | ''
  /** 发货地点 */
  fhdd: string
  /** 执行客户 */
  khbm: string
  khmc: string
  /** 采购类别 and 销售类别 */
  cglb: string
  xslb: string
  /** 销售标准单价 and 销售最低限价 */
  bzdj: Price
  zdxj: Price
  /** 采购参考进价, and 标准进价 where it is another one */
  ckjj: Price
  bzjj: Price
  /** 家装单价 and 工程单价 */
  jzdj: Price
  gcdj: Price
  /** 分销单价A to 分销单价E */
  fxdja: Price
  fxdjb: Price
  fxdjc: Price
  fxdjd: Price
  fxdje: Price
  /** 客户单价: elsewhere this is the grade of a customer */
  khdj: Price
  /** 考核单价, 调货单价 and 安装单价 */
  khedj: Price
  dhdj: Price
  azdj: Price
  bz: string
}

/** The same with what it says of its goods */
export interface StandardPriceRow extends StandardPrice, Pick<GoodsRecord, 'goodsId' | 'url' | 'spmc' | 'ppmc' | 'splb' | 'spgg' | 'dw' | 'zjm'> {}

declare module './index' {
  interface Endpoints {
    goosrecord_infobyid: KitReply & { goods: GoodsRecord }
    standardprice_list: StandardPriceRow[]
    goosrecord_list: { data: GoodsRecord[], total: number, imgurl?: string }
  }
}
