import type { Id } from '../id'
import type { AdvanceUse, SettledHeader, SettlementRow, WriteOff } from '../money'
import type { SupplierBlock } from '../parties'
import type { BillKind } from './kind'

/** 付款单 */
const payment = {
  name: '付款单', prefix: 'FK', editor: '/pages/payment/add_payment', header: 'order', id: 'paymentId',
  record: 'upmsPayment',
  blocks: { accountDets: { id: 'settDetid', as: 'settlement' }, writeoffDets: { id: 'writeoffId', as: 'writeoff' }, prepaidDets: { id: 'prepaidId', as: 'prepaid' } },
  endpoint: 'payment', rights: 'payment', bType: 16, billType: 400,
  required: 'gysbm 供应商编码',
} as const satisfies BillKind

export default payment

export interface Payment extends SettledHeader, SupplierBlock {
  paymentId: Id
  /** 付款金额 */
  fkje: number
}

/** 核销: what is paid on a document of the supplier */
export interface PaidPayable extends WriteOff {
  /** The ids of a saved row, and of its payment */
  writeoffId?: number
  paymentId?: number
  /** 业务单号 */
  ywdh: string
  /** 已付款金额 */
  yfkje: number | string
  /** 未付款金额 */
  wfkje: number | string
  /** 本次付款 */
  bcfkje: number | string
}

/** 预付核销: what is used of an earlier prepayment */
export interface UsedPrepayment extends AdvanceUse {
  paymentId?: number
  /** 预付单号 */
  yfdh: string
  /** 预付金额 */
  yfje: number | string
}

declare module './index' {
  interface BillKinds { payment: typeof payment }
  interface Headers { payment: Payment }
  interface Rows { payment: { accountDets: SettlementRow, writeoffDets: PaidPayable, prepaidDets: UsedPrepayment } }
}
