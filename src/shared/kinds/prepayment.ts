import type { Id } from '../id'
import type { SettledHeader, SettlementRow } from '../money'
import type { SupplierBlock } from '../parties'
import type { BillKind } from './kind'

/** 预付款单 */
const prepayment = {
  name: '预付款单', prefix: 'YF', editor: '/pages/prepayment/add_prepayment', header: 'order', id: 'prepaymentId',
  record: 'upmsPrepayment',
  blocks: { dets: { id: 'settDetid', as: 'settlement' } },
  endpoint: 'prepayment', rights: 'prepayment', bType: 15, billType: 370, ywdj: 6,
  required: 'gysbm 供应商编码',
} as const satisfies BillKind

export default prepayment

export interface Prepayment extends SettledHeader, SupplierBlock {
  prepaymentId: Id
  /** The same id, in lists */
  prepayment_id: number
  /** 预付金额 */
  yfje: number
  /** 预付款依据 */
  yfyj: string
  /** 采购单号, 采购金额 and 折前金额 of what it is for */
  cgdh: string
  cgje: number | string
  zqzje: number | string
  /** 已预付金额: what other prepayments have paid for it */
  yyfje: number | string
  /** What payments can use, and what they have used of it, in lists; nothing until the money is paid */
  payyfje?: number | string
  payhxje?: number | string
}

declare module './index' {
  interface BillKinds { prepayment: typeof prepayment }
  interface Headers { prepayment: Prepayment }
  interface Rows { prepayment: { dets: SettlementRow } }
}
