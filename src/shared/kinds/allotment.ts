import type { BillHeader, Handler } from '../header'
import type { Id } from '../id'
import type { CustomerFacts } from '../parties'
import type { BillKind } from './kind'
import type { Workshop } from './processing'

/** 调拨单 */
const allotment = {
  name: '调拨单', twin: 'allotmentCost', prefix: 'DB', editor: '/pages/allotment/add_allotment', header: 'order', id: 'allotId',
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

declare module './index' {
  interface BillKinds { allotment: typeof allotment }
  interface Headers { allotment: Transfer }
}
