/*
 * Describes other expenses, which have two sets of rows: dets says what the money was for, and
 * jsslaves holds the settlements. The constant names both blocks, and Rows gives each its own type
 * under the same key.
 */
import type { ApportionedHeader, ApportionedRow } from '../apportioned'
import type { Id } from '../id'
import type { SettlementRow } from '../money'
import type { BillKind } from './kind'

/** 其他支出单 */
const expend = {
  name: '其他支出单', prefix: 'QZ', editor: '/pages/expend/add_expend', header: 'order', id: 'expendId',
  record: 'upmsExpendSheet',
  blocks: { dets: { id: 'mxid', reply: 'upmsExpendDetail' }, jsslaves: { id: 'settDetid', as: 'settlement' } },
  endpoint: 'expend', rights: 'expend', bType: 17, billType: 180,
  lines: { type: 31, price: 'ybzdj', amount: true, stock: 'none' },
} as const satisfies BillKind

export default expend

/**
 * Only the id and the amount paid are added here; the rest comes from ApportionedHeader.
 */
export interface Expense extends ApportionedHeader {
  expendId: Id
  /** 支出金额: what went through the accounts */
  zcje: number
}

declare module './index' {
  interface BillKinds { expend: typeof expend }
  interface Headers { expend: Expense }
  interface Rows { expend: { dets: ApportionedRow, jsslaves: SettlementRow } }
}
