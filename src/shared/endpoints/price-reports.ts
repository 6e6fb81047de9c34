import type { GoodsLine } from '../lines'

/** A price that the server may keep to itself: empty, and nothing shows */
type HiddenPrice = number | null | ''

/** What goods of a grade and batch cost */
export interface PriceRecord extends GoodsLine {
  /** 执行机构 */
  zxjg: string
  /** 标准单价 */
  bzdj: number | null
  /** 家装单价 */
  jzdj?: HiddenPrice
  /** 工程单价 */
  gcdj?: HiddenPrice
  /** 分销单价A to E */
  fxdja?: HiddenPrice
  fxdjb?: HiddenPrice
  fxdjc?: HiddenPrice
  fxdjd?: HiddenPrice
  fxdje?: HiddenPrice
  /** 最低限价 */
  zdxj?: HiddenPrice
  /** 客户单价 */
  khdj?: HiddenPrice
  /** 考核单价 */
  khedj?: HiddenPrice
  /** 参考进价 */
  ckjj?: HiddenPrice
}

/** Goods in the order of what was sold of them */
export interface RankedGoods extends GoodsLine {
  /** 销售部门 */
  xsbm: string
}

declare module './index' {
  interface Endpoints {
    market_price_list: PriceRecord[]
    standard_price_list: PriceRecord[]
    /** 数量 `sl`, 平方 `pf` and 金额 `je` in a period */
    sales_ranking: RankedGoods[]
    /** The same for the present week, month, quarter and year: `zsl`, `ypf`, `jje`, … */
    times_ranking: RankedGoods[]
  }
}
