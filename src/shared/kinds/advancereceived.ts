import type { Id } from '../id'
import type { SettledHeader, SettlementRow } from '../money'
import type { CustomerBlock } from '../parties'
import type { BillKind } from './kind'

/** 预收款单 */
const advancereceived = {
  name: '预收款单', prefix: 'YS', editor: '/pages/advancereceived/add_advancereceived', header: 'order', id: 'paymentId',
  record: 'payment', saved: 'upmsPaymentForm',
  blocks: { dets: { id: 'settDetid', as: 'settlement' } },
  endpoint: 'advancereceived', del: 'delete', rights: 'paymentForm', bType: 5, billType: 40, ywdj: 3, sendsOwnId: true,
  required: 'kdrq 开单日期, skyj 预收依据, khbm 客户编码, khmc 客户名称, lxdh 联系电话, xsqd 销售渠道, shdz 送货地址?',
} as const satisfies BillKind

export default advancereceived

export interface AdvanceReceipt extends SettledHeader, CustomerBlock {
  paymentId: Id
  /** 预收金额 */
  ysje: number
  /** 预收依据 */
  skyj: string
  /** 关联单号: the order that is paid for */
  gydh: string
  /** 订货金额 */
  dhje: number | string
  /** 预收余额: what the customer had paid before and not used */
  ysye: number | string
  /** 货款余额: what is left of the order after that */
  hkye: number | string
}

declare module './index' {
  interface BillKinds { advancereceived: typeof advancereceived }
  interface Headers { advancereceived: AdvanceReceipt }
  interface Rows { advancereceived: { dets: SettlementRow } }
}
