import type { SalesLine } from './goods-line'
import type { BillHeader } from './header'
import type { Id } from './id'
import type { CustomerIds, ServedCustomer } from './parties'

/** What pages call the figures of a line that is priced where goods are used, by their names on the server */
export const measuredNames = { sl: 'goods_num', zqje: 'jqje', zk: 'jk', zhdj: 'jhdj', zhje: 'jhje' } as const

/** What 瓷砖, 地板 and 门业测量单 say alike */
export interface MeasurementHeader extends BillHeader, ServedCustomer, CustomerIds {
  /** 测量依据 */
  clyj: string
  /** 订货单 for which somebody measures: its id, 订货单号, 自编单号, 订货日期 and 订单类型 */
  dhdId: Id
  dhdh: string
  dhzbdh: string
  dhrq: string | number
  ddlx: string
  /** 预约日期 and 测量日期 */
  yyrq: string
  clrq: string
  /** 测量员 with their number */
  cly: string
  clygh: string
  /** 是否改单: 1 if so */
  sfgd: number
  /** 总金额, as the server adds it up and as lists call it */
  zje: number
  zhzje: number
}

/** Goods for something that was measured at a customer's */
export interface MeasuredLine extends SalesLine {
  /** The order that the line was taken from, and the line of that; 订货单号 and 订货日期 */
  dhdid?: Id
  dhmxid?: Id
  dhdh: string
  dhrq?: string | number
}

/** Goods that cover a floor or a wall */
export interface AreaLine extends MeasuredLine {
  /** 测量面积 in square metres */
  clmj: number | string
}
