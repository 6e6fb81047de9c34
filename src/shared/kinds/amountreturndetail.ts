/*
 * Sets up the sales return that is kept by quantity, using the types of returndetail. The required
 * fields are that module's own value and not a copy, so an edit there changes what this kind asks
 * for too; only this import remains at run time, as the others are types.
 */
import type { BillKind } from './kind'
import returndetail, { type ReturnedLine, type ReturnNote } from './returndetail'

/** 数量销售退货单 */
const amountreturndetail = {
  name: '数量销售退货单', isSecond: true, twin: 'returndetail', prefix: 'ST', editor: '/pages/amountreturndetail/add_amountreturndetail', header: 'order', id: 'returnId',
  saved: 'returnForm',
  blocks: { returnDets: { id: 'mxid' } },
  endpoint: 'amountreturndetail', del: 'delete', rights: 'returnFormNumber', bType: 6, billType: 210,
  required: returndetail.required,
  lines: { type: 10, amount: false, place: true, stock: 'in' },
} as const satisfies BillKind

export default amountreturndetail

declare module './index' {
  interface BillKinds { amountreturndetail: typeof amountreturndetail }
  interface Headers { amountreturndetail: ReturnNote }
  interface Rows { amountreturndetail: { returnDets: ReturnedLine } }
}
