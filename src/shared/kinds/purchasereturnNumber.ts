/*
 * Gives supplier returns a second entry with its own rights and line type 21 instead of 17, while
 * endpoint, record and id field equal those of the twin, so both reach the same bills.
 */
import type { PurchaseLine } from '../goods-line'
import type { BillKind } from './kind'
import type { PurchaseReturn } from './purchasereturn'

/** The same bills, shown without money to those who deal with quantities only */
const purchasereturnNumber = {
  name: '数量采购退货单', isSecond: true, twin: 'purchasereturn', prefix: 'CT', editor: '/pages/purchasereturn/add_return?type=1', header: 'order', id: 'returnId',
  record: 'upmsPurchaseReturn',
  blocks: { dets: { id: 'detailId', reply: 'upmsPurchaseReturnDetail', names: { sl: 'goods_num', dj: 'jhdj', je: 'jhje' } } },
  endpoint: 'purchase_return', rights: 'purchasereturnNumber', billType: 390,
  required: 'gysbm 供应商编码',
  lines: { type: 21, amount: false, stock: 'out' },
} as const satisfies BillKind

export default purchasereturnNumber

declare module './index' {
  interface BillKinds { purchasereturnNumber: typeof purchasereturnNumber }
  // The header type is the twin's own, so a field changed there changes here too, and `zje` stays
  // part of it although the lines show no amount.
  interface Headers { purchasereturnNumber: PurchaseReturn }
  interface Rows { purchasereturnNumber: { dets: PurchaseLine } }
}
