import type { ReportedLine } from './sales-reports'
import type { StockedGoods, StockFigures } from './stock'

/** 提醒依据: how a reminder counts the batches of goods. 1 区分色号, 2 不区分色号, 3 最大色号 */
export type BatchBasis = 1 | 2 | 3

/** 仓库缺货 */
export interface ShortStock extends StockedGoods, StockFigures {
  /** 最小库存 */
  zxkc: number
  /** 缺货数量 */
  qhsl: number
}

/** Goods of which there is less or more than there should be */
export interface UnsafeStock extends StockedGoods, StockFigures {
  /** 最小库存 and 最大库存 */
  zxkc: number
  zdkc: number
  /** 库存差异: below 0 what is lacking */
  kccy: number
}

interface Overdue extends StockedGoods, StockFigures {
  /** 提醒日期 */
  txrq: string
  /** 超期天数 */
  cqts: number
}

export interface DullStock extends Overdue {
  /** 最后交易 */
  jhjyr: string
  /** 呆滞天数: how long goods may lie */
  dzts: number
}

export interface AgeingStock extends Overdue {
  /** 入库日期 */
  rkrq: string
  /** 保质天数 */
  bzts: number
}

/** A line of an order whose goods are to be processed, and haven't been brought there yet */
export interface UntransferredLine extends ReportedLine {
  orderId: number
  /** 调拨数量 and 未调拨数量 */
  dbsl: number
  wdbsl: number
}

/** Reminders tell the total of a figure beside their rows, and the count beside the data. */
type Reminder<Row, Total extends string = never> = { rows: Row[] } & Record<Total, number>

/** What wants to be looked after in the warehouses */
declare module './index' {
  interface Endpoints {
    /** 提醒依据 that the company has settled on */
    inventory_outStock_set: { cs?: number }
    /** 缺货, with the missing quantity */
    inventory_outStock: Reminder<ShortStock, 'qhsl'>
    /** 安全库存, with the difference to the limits */
    inventory_safetyStock: Reminder<UnsafeStock, 'kccy'>
    /** 小色号 */
    inventory_warning: Reminder<StockedGoods & StockFigures>
    /** 呆滞 and 保质到期, with the stock */
    inventory_dullGoods: Reminder<DullStock, 'sskc'>
    inventory_expiredGoods: Reminder<AgeingStock, 'sskc'>
    /** 加工未调拨 */
    inventory_unAllot: Reminder<UntransferredLine>
  }
}
