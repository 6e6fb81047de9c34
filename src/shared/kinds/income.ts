/*
 * Describes a bill of other income with two lists under one header: apportioned rows and the
 * settlement rows of the accounts.
 */
import type { ApportionedHeader, ApportionedRow } from '../apportioned'
import type { Id } from '../id'
import type { SettlementRow } from '../money'
import type { BillKind } from './kind'

/** 其他收入单 */
const income = {
  name: '其他收入单', prefix: 'QS', editor: '/pages/income/add_income', header: 'order', id: 'incomeId',
  record: 'upmsIncomeSheet',
  blocks: { dets: { id: 'mxid', reply: 'upmsIncomeDetail' }, jsslaves: { id: 'settDetid', as: 'settlement' } },
  endpoint: 'income', rights: 'income', billType: 170,
  lines: { type: 32, price: 'ybzdj', amount: true, stock: 'none' },
} as const satisfies BillKind

/**
 * The index cuts `./income.ts` with `slice(2, -3)` to `income` and files this object under it, so
 * the file name and the keys declared below must change together.
 */
export default income

export interface Income extends ApportionedHeader {
  incomeId: Id
  /** 收入金额: what went through the accounts */
  srje: number
}

declare module './index' {
  interface BillKinds { income: typeof income }
  interface Headers { income: Income }
  interface Rows { income: { dets: ApportionedRow, jsslaves: SettlementRow } }
}
