import type { ProcessingEntry } from '../endpoints/processing'
import type { CommonLine } from '../goods-line'
import type { BillHeader, Handler } from '../header'
import type { Id } from '../id'
import type { CustomerFacts } from '../parties'
import type { BillKind } from './kind'
import type { Workshop } from './processing'

/** 调拨单 */
const allotment = {
  name: '调拨单', twin: 'allotmentCost', prefix: 'DB', editor: '/pages/allotment/add_allotment', header: 'order', id: 'allotId',
  record: 'allotmentSheet', askedBy: 'id',
  blocks: { allotmentDet: { id: 'mxid' }, machines: { id: 'mxid', as: 'machining' } },
  endpoint: 'allotment', rights: 'allotment', bType: 12, billType: 440,
  lines: { type: 19, amount: false, stock: 'moves' },
} as const satisfies BillKind

export default allotment

/** Lists tell whom the order is for whose goods are on their way. */
export interface Transfer extends BillHeader, Handler, Workshop, Partial<Pick<CustomerFacts, 'khbm' | 'khmc' | 'lxr' | 'lxdh' | 'ssxq' | 'shdz'>> {
  allotId: Id
  /** 调拨依据 */
  dbyj: string
  /** 关联单号: that order */
  gldh: string
  /** 调出仓库, with its code */
  dcck: string
  dcbm: string
  dcbmId: Id
  /** 调入仓库, with its code */
  drck: string
  drbm: string
  drbmId: Id
  /** 结算状态 of what the workshop does */
  jszt: string
  /** 总数量, in lists */
  zsl: number
}

/** Goods that go from one place to another */
export interface TransferLine extends CommonLine {
  /** 套数 */
  ts: number | string
  /** 成本单价 and 成本金额 */
  cbdj: number | string
  cbje: number | string
  /** 调出仓位 and 调入仓位 */
  dccw: string
  dccwId: Id
  drcw: string
  drcwId: Id
}

declare module './index' {
  interface BillKinds { allotment: typeof allotment }
  interface Headers { allotment: Transfer }
  interface Rows { allotment: { allotmentDet: TransferLine, machines: ProcessingEntry } }
}
