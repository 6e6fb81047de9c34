/*
 * Sets up the goods receipt that is kept by quantity, as the second of a pair with entrybank. Both
 * use one billType and the same types, but this one has its own endpoint and names only wlsh and
 * wlht in reviews, where entrybank has cwsh and cwht as well.
 */
import type { StockIn, StorageLine } from './entrybank'
import type { BillKind } from './kind'

/** 数量入库单 */
const amountentrybank = {
  name: '数量入库单', isSecond: true, twin: 'entrybank', prefix: 'SR', editor: '/pages/amountentrybank/add_amountentrybank', header: 'bills', id: 'storageId',
  blocks: { storageDets: { id: 'detailId' } },
  endpoint: 'amountentrepot', del: 'delete', rights: 'numberStorage', saves: 'index:save', billType: 70,
  reviews: { wlsh: 'index:commit', wlht: 'index:rollback' },
  lines: { type: 15, amount: false, stock: 'in' },
} as const satisfies BillKind

export default amountentrybank

declare module './index' {
  interface BillKinds { amountentrybank: typeof amountentrybank }
  interface Headers { amountentrybank: StockIn }
  interface Rows { amountentrybank: { storageDets: StorageLine } }
}
