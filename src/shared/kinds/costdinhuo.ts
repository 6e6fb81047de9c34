/*
 * Sets up the cost view of the sales order, with the header and line types of its twin, dinhuo.
 * Required fields come from that module at load time, which works because dinhuo imports nothing
 * but types. Unlike the twin, this kind doesn't set restores.
 */
import type { ProcessingEntry } from '../endpoints/processing'
import type { CancelledLine } from '../goods-line'
import type { SettlementRow } from '../money'
import dinhuo, { type Order, type OrderedLine } from './dinhuo'
import type { BillKind } from './kind'

/** 成本订货单 */
const costdinhuo = {
  name: '成本订货单', isSecond: true, twin: 'dinhuo', prefix: 'CD', editor: '/pages/costdinhuo/add_costdinhuo', header: 'order', id: 'orderId',
  saved: 'orderForm',
  blocks: { orderDets: { id: 'mxid' }, machines: { id: 'mxid', as: 'machining' }, dets: { id: 'settDetid', as: 'settlement' }, cancels: { id: 'detailId', as: 'cancel' } },
  endpoint: 'costdihou', list: 'costdihuo_list', del: 'delete', rights: 'orderCost', bType: 1, billType: 30, ywdj: 2, sendsOwnId: true,
  required: dinhuo.required,
  lines: { type: 8, price: 'ybzdj', amount: true, header: { lx: 'ddlx', yj: 'dhyj' }, place: true, stock: 'none' },
} as const satisfies BillKind

export default costdinhuo

declare module './index' {
  interface BillKinds { costdinhuo: typeof costdinhuo }
  interface Headers { costdinhuo: Order }
  // Four row types for the four blocks; dets holds settlements here, not goods, which are under
  // orderDets.
  interface Rows { costdinhuo: { orderDets: OrderedLine, machines: ProcessingEntry, dets: SettlementRow, cancels: CancelledLine } }
}
