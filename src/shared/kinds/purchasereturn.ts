/*
 * Describes goods sent back to a supplier, which leave the stock once the bill is effective; a
 * twin kind shows the same bills without money.
 */
import type { PurchaseLine } from '../goods-line'
import type { BillHeader } from '../header'
import type { Id } from '../id'
import type { SupplierBlock } from '../parties'
import type { BillKind } from './kind'

/** 采购退货单 */
const purchasereturn = {
  name: '采购退货单', twin: 'purchasereturnNumber', prefix: 'CT', editor: '/pages/purchasereturn/add_return', header: 'order', id: 'returnId',
  record: 'upmsPurchaseReturn',
  blocks: { dets: { id: 'detailId', reply: 'upmsPurchaseReturnDetail', names: { sl: 'goods_num', dj: 'jhdj', je: 'jhje' } } },
  endpoint: 'purchase_return', rights: 'purchasereturn', billType: 390,
  required: 'gysbm 供应商编码',
  lines: { type: 17, price: 'ckjj', amount: true, stock: 'out' },
} as const satisfies BillKind

export default purchasereturn

export interface PurchaseReturn extends BillHeader, SupplierBlock {
  returnId: Id
  /** 退款状态 */
  tkzt: string
  /** 总金额 */
  zje: number
}

declare module './index' {
  // The constant has no `isSecond`, so `Boolean(undefined)` is false and the index puts it in the
  // first group. A search of `billKinds` by the shared prefix `CT` thus meets it before its twin.
  interface BillKinds { purchasereturn: typeof purchasereturn }
  interface Headers { purchasereturn: PurchaseReturn }
  interface Rows { purchasereturn: { dets: PurchaseLine } }
}
