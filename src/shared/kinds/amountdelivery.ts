/*
 * Sets up the delivery note that is kept by quantity, with the header and line types of its twin,
 * delivery. Its list of required fields is read from that twin while this module loads, so
 * delivery must not come to import a value from here, or the two would wait for each other.
 */
import type { ProcessingEntry } from '../endpoints/processing'
import delivery, { type DeliveredLine, type DeliveryAdvance, type DeliveryNote } from './delivery'
import type { BillKind } from './kind'

/** 数量出库单 */
const amountdelivery = {
  name: '数量出库单', isSecond: true, twin: 'delivery', prefix: 'SC', editor: '/pages/amountdelivery/add_amountdelivery', header: 'order', id: 'deliveryId',
  saved: 'deliveryOrder',
  blocks: { orderDets: { id: 'mxid' }, machines: { id: 'mxid', as: 'machining' } },
  endpoint: 'amountdelivery', del: 'delete', rights: 'deliveryOrderNumber', bType: 2, billType: 10, ywdj: 4, sendsOwnId: true,
  required: delivery.required,
  lines: { type: 9, amount: false, header: { yj: 'ckyj' }, place: true, stock: 'out' },
} as const satisfies BillKind

export default amountdelivery

declare module './index' {
  interface BillKinds { amountdelivery: typeof amountdelivery }
  interface Headers { amountdelivery: DeliveryNote }
  interface Rows { amountdelivery: { orderDets: DeliveredLine, machines: ProcessingEntry } }
  // The same row type as in delivery, so a change to DeliveryAdvance reaches both kinds.
  interface Extras { amountdelivery: { verifyys: DeliveryAdvance[] } }
}
