import type { CommonLine } from './goods-line'
import type { BillHeader } from './header'
import type { CustomerBlock, CustomerIds } from './parties'

/** What a customer thinks of the work, by the values on the wire; -1 or nothing is no rating. */
export interface Ratings {
  /** 总体评价 */
  ztpj: number | string
  /** 安装技能 or 维修技能 */
  azjn: number | string
  /** 服务态度 */
  fwtd: number | string
  /** 收费情况 */
  sfqk: number | string
  /** 打扫卫生 */
  dsws: number | string
  /** 产品演示 */
  cpys: number | string
  /** 穿工作服 */
  cgzf: number | string
  /** 推荐给朋友 */
  tjgpy: number | string
  /** 其他评价 */
  qtpj: string
}

/** What 安装单 and 维修单 say alike */
export interface JobHeader extends BillHeader, CustomerBlock, CustomerIds, Ratings {
  /** 预约时间, 到达时间 and 完工时间 */
  yysj: string
  ddsj: string
  wgsj: string
  /** 回访专员 with their number, and 回访时间 */
  hfzy: string
  hfzygh: string
  hfsj: string
  /** 支付状态, as the server tells it */
  zfzt: string
}

/** Goods on which somebody works for a fee; `jhdj` and `jhje` are its price and amount. */
export interface FeeLine extends CommonLine {
  /** 使用位置 */
  sywz: string
  /** 出库数量 and 已安装数量 */
  cksl: number | string
  yazsl: number | string
  /** 出库套数 */
  ckts: number | string
  jhdj: number | string
  jhje: number | string
}
