import type { CancelledLine, CommonLine, LineOrigin } from '../goods-line'
import type { BillHeader, Cancelled } from '../header'
import type { Id } from '../id'
import type { SupplierFacts } from '../parties'
import type { BillKind } from './kind'

/** 请购单 */
const requisition = {
  name: '请购单', prefix: 'QG', editor: '/pages/requisition/add_requisition', header: 'order', id: 'requisitionId',
  record: 'upmsRequisition',
  blocks: { dets: { id: 'mxid', reply: 'upmsRequisitionDetail' }, cancels: { id: 'detailId', as: 'cancel' } },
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

/** Goods that somebody asks to be bought, and from whom they should come */
export interface RequestedLine extends CommonLine, SupplierFacts, Pick<LineOrigin, 'dhdh'> {
  /** 套数 */
  ts: number | string
  /** 到货日期 */
  dhrq: string
}

declare module './index' {
  interface BillKinds { requisition: typeof requisition }
  interface Headers { requisition: Requisition }
  interface Rows { requisition: { dets: RequestedLine, cancels: CancelledLine } }
}
