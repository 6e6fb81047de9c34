import type { Id } from '../id'
import type { GoodsLine } from '../lines'
import type { SourceLines } from './source-lines'

/** 调拨单、盘点单: what they can do beside the operations of every bill */
declare module './index' {
  interface Endpoints {
    /** Orders that wait for goods which no transfer brings yet, and their lines */
    allotment_chooseOrder: unknown[]
    allotment_chooseOrderDetail: SourceLines
    /** The costs of a transfer become those of its goods in the warehouse that they came to. */
    allotment_updateCost: unknown
    allot_generateProcess: { statementId: Id }
    /** 账面数量 and 成本单价 of goods in a place, on a day; nothing where the books know nothing */
    adjustment_ycbje: { zmsl?: number, ycbdj?: number } | undefined
    /** 账面库存 */
    invent_plzmkc: { detail: GoodsLine[], total: number, imgurl: string }
  }
}
