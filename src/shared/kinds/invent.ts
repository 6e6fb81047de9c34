import type { BillHeader, Handler } from '../header'
import type { Id } from '../id'
import type { BillKind } from './kind'

/** 盘点单 */
const invent = {
  name: '盘点单', twin: 'amountinvent', prefix: 'PD', editor: '/pages/invent/add_invent', header: 'inventory', id: 'inventoryId',
  endpoint: 'invent', rights: 'Invent', bType: 8, billType: 360,
  required: 'zrbm 责任部门',
  lines: { type: 14, price: 'ybzdj', amount: true, stock: 'moves' },
} as const satisfies BillKind

export default invent

export interface Count extends BillHeader, Handler {
  inventoryId: Id
  /** 业务类型 */
  ywlx: string
  /** 责任部门 */
  zrbm: string
  zrbmId: Id
  /** 盈亏总金额, in lists */
  ykzje: number
}

declare module './index' {
  interface BillKinds { invent: typeof invent }
  interface Headers { invent: Count }
}
