import type { Id } from '../id'
import type { AdvanceUse, SettledHeader, SettlementRow, WriteOff } from '../money'
import type { CustomerBlock, CustomerFacts } from '../parties'
import type { BillKind } from './kind'

/** 收款单 */
const receivables = {
  name: '收款单', prefix: 'SK', editor: '/pages/receivables/add_receivables', header: 'order', id: 'receivablesId',
  record: 'upmsReceivablesForm',
  blocks: { accountDets: { id: 'settDetid', as: 'settlement' }, writeoffDets: { id: 'writeoffId', as: 'writeoff' }, prepaidDets: { id: 'prepaidId', as: 'prepaid' } },
  endpoint: 'receivables', rights: 'receivablesForm', bType: 7, billType: 50, ywdj: 7,
  required: 'kdrq 开单日期, khbm 客户编码, khmc 客户名称, lxdh 联系电话, xsqd 销售渠道, shdz 送货地址?',
} as const satisfies BillKind

export default receivables

export interface Receipt extends SettledHeader, CustomerBlock {
  receivablesId: Id
  /** 收款金额 */
  skje: number
  /** 区分地址: only documents of the one delivery address are settled. */
  qfdz: boolean
}

/** 核销: part of an open document that a receipt pays */
export interface PaidDocument extends WriteOff, Pick<CustomerFacts, 'lxr' | 'shdz'> {
  /** The ids of a saved row, and of its receipt */
  writeoffId?: number
  receivablesId?: number
  /** 业务单号 */
  ywdh: string
  /** 已收金额 */
  yskje: number | string
  /** 未收款金额 */
  wskje: number | string
  /** 本次收款 */
  bcskje: number | string
}

/** 预收核销: part of an open advance that a receipt uses up */
export interface UsedAdvance extends AdvanceUse, Pick<CustomerFacts, 'shdz'> {
  receivablesId?: number
  /** 预收单号 */
  ysdh: string
  /** 预收金额 */
  ysje: number | string
}

declare module './index' {
  interface BillKinds { receivables: typeof receivables }
  interface Headers { receivables: Receipt }
  interface Rows { receivables: { accountDets: SettlementRow, writeoffDets: PaidDocument, prepaidDets: UsedAdvance } }
}
