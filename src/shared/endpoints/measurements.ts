import type { SourceLines } from './source-lines'

/** 现场测量 beside what all bills have */
declare module './index' {
  interface Endpoints {
    /** All lines of an order for which somebody measures */
    delivery_chooseclordermx: SourceLines
    ceramic_generateOrder: { orderId: number }
    floor_generateOrder: { orderId: number }
    /** The same for doors */
    params_generateOrder: { orderId: number }
  }
}
