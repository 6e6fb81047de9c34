import type { Id } from '../id'
import type { OffsetHeader, WriteOff } from '../money'
import type { CustomerFacts, ServedCustomer } from '../parties'
import type { BillKind } from './kind'

/** 应收冲销单 */
const charge = {
  name: '应收冲销单', prefix: 'CX', editor: '/pages/charge/add_charge', header: 'order', id: 'chargeId',
  record: 'upmsCharge',
  blocks: { writeoffDets: { id: 'detailId', as: 'writeoff' } },
  endpoint: 'charge', rights: 'charge', bType: 18, asks: 'update:sendapprove', billType: 440,
} as const satisfies BillKind

export default charge

/** In lists it says who its customers are. */
export interface ReceivableOffset extends OffsetHeader, CustomerFacts {
  chargeId: Id
}

/** 冲销: part of an open document that is written off, with the customer whose document it is */
export interface OffsetReceivable extends WriteOff, Omit<ServedCustomer, 'ywyId' | 'dgyId'> {
  /** The ids of a saved row, and of its bill */
  detailId?: number
  chargeId?: number
  /** 冲销原单, and the id of the receivable that it stands for */
  cxydh: string
  cxydhId: Id
  /** 已收金额 */
  ysje: number | string
  /** 未收金额 */
  wsje: number | string
}

declare module './index' {
  interface BillKinds { charge: typeof charge }
  interface Headers { charge: ReceivableOffset }
  interface Rows { charge: { writeoffDets: OffsetReceivable } }
}
