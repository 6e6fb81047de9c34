import type { BillHeader, Cancelled } from '../header'
import type { Id } from '../id'
import type { BillKind } from './kind'

/** 请购单 */
const requisition = {
  name: '请购单', prefix: 'QG', editor: '/pages/requisition/add_requisition', header: 'order', id: 'requisitionId',
  endpoint: 'requisition', rights: 'requisition', bType: 14, billType: 80, restores: true,
  lines: { type: 16, price: 'ckjj', amount: true, stock: 'none' },
} as const satisfies BillKind

export default requisition

export interface Requisition extends BillHeader, Cancelled {
  requisitionId: Id
  /** 请购部门 */
  qgbm: string
  qgbmId: Id
  /** 请购人 */
  qgr: string
  /** 请购依据 */
  qgyj: string
  /** 关联单号: the order whose goods are asked for */
  gldh: string
  /** 采购状态 */
  cgzt: string
  /** 总数量, in lists */
  zsl: number
}

declare module './index' {
  interface BillKinds { requisition: typeof requisition }
  interface Headers { requisition: Requisition }
}
