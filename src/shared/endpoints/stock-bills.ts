import type { GoodsBatch, GoodsFacts, GoodsPackages, GoodsPlace } from '../goods-line'
import type { Id } from '../id'
import type { Order } from '../kinds/dinhuo'
import type { SourceLines } from './source-lines'

/** What the books say of a place */
export interface BookFigure {
  /** 账面数量 */
  zmsl?: number | string
  /** 成本单价 */
  ycbdj?: number
  /** When they said so, as the server reckons time: the app only hands it back with the count. */
  asked?: number | string
}

/** Goods in a place, with what the books say of them */
export interface BookedGoods extends GoodsFacts, GoodsBatch, GoodsPackages, GoodsPlace, Pick<BookFigure, 'asked'> {
  /** 单重kg */
  dz: number
  /** The warehouse and the place in it, by their ids */
  ckid: number
  cwid: number
  /** 账面库存 */
  kcjy: number
  /** 成本单价 */
  cbdj: number
  /** 入库日期 */
  kdrq: string
}

/** 调拨单、盘点单: what they can do beside the operations of every bill */
declare module './index' {
  interface Endpoints {
    /** Orders that wait for goods which no transfer brings yet, and their lines */
    allotment_chooseOrder: Order[]
    allotment_chooseOrderDetail: SourceLines
    /** The costs of a transfer become those of its goods in the warehouse that they came to. */
    allotment_updateCost: null
    allot_generateProcess: { statementId: Id }
    /** Of goods in a place, on a day; nothing where the books know nothing */
    adjustment_ycbje: BookFigure | undefined
    /** 账面库存 */
    invent_plzmkc: { detail: BookedGoods[], total: number, imgurl: string }
  }
}
