import type { BillKind } from './kind'
import type { ReturnNote } from './returndetail'

/** 数量销售退货单 */
const amountreturndetail = {
  name: '数量销售退货单', isSecond: true, twin: 'returndetail', prefix: 'ST', editor: '/pages/amountreturndetail/add_amountreturndetail', header: 'order', id: 'returnId',
  endpoint: 'amountreturndetail', del: 'delete', rights: 'returnFormNumber', bType: 6, billType: 210,
  lines: { type: 10, amount: false, place: true, stock: 'in' },
} as const satisfies BillKind

export default amountreturndetail

declare module './index' {
  interface BillKinds { amountreturndetail: typeof amountreturndetail }
  interface Headers { amountreturndetail: ReturnNote }
}
