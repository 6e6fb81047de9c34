import type { GoodsBatch, GoodsFacts } from '../goods-line'
import type { PriceTerms } from './goods-records'

/** A price that the server may keep to itself: empty, and nothing shows */
type HiddenPrice = number | null | ''

/** What goods of a grade and batch cost */
export interface PriceRecord extends GoodsFacts, GoodsBatch, PriceTerms {
  /** 标准单价 */
  bzdj: HiddenPrice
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
export interface RankedGoods extends GoodsFacts, GoodsBatch {
  /** 销售部门 */
  xsbm: string
}

/** 数量, 平方 and 金额, each with the letter of its period before it */
export type SoldFigures<Period extends string = ''> = Record<`${Period}${'sl' | 'pf' | 'je'}`, number>

/** The same for the present week, month, quarter and year */
export type PeriodFigures = SoldFigures<'z' | 'y' | 'j' | 'n'>

declare module './index' {
  interface Endpoints {
    market_price_list: PriceRecord[]
    standard_price_list: PriceRecord[]
    sales_ranking: (RankedGoods & SoldFigures)[]
    times_ranking: (RankedGoods & PeriodFigures)[]
  }
}
