/*
 * Describes an expense that is spread over several periods, departments and brands: the header
 * says what is to be spread, the `dets` rows hold the apportioned parts.
 */
import type { ApportionedRow } from '../apportioned'
import type { BillHeader, Handler } from '../header'
import type { Id } from '../id'
import type { BillKind } from './kind'

/** 待摊费用 */
const prepaid = {
  name: '待摊费用', prefix: 'DT', editor: '/pages/prepaid/add_prepaid', header: 'order', id: 'prepaidId',
  record: 'prepaid', askedBy: 'id',
  blocks: { dets: { id: 'mxid', reply: 'details' } },
  endpoint: 'prepaid', rights: 'prepaid',
  lines: { type: 33, price: 'ybzdj', amount: true, stock: 'none' },
} as const satisfies BillKind

export default prepaid

export interface DeferredExpense extends BillHeader, Handler {
  /**
   * Payments and receipts use this field name too, for the rows of their `prepaidDets`. There it
   * identifies one row, here the whole bill, so the two must not be mixed up.
   */
  prepaidId: Id
  /** 费用编号 and 费用名称: the category */
  fybh: string
  fymc: string
  /** 待摊金额 */
  dtje: number | string
  /** 待摊期数 */
  dtqs: number | string
  /** 摊销日期从 */
  dtrqc: string
  /** 待摊部门 and 待摊品牌: several, joined by "," */
  dtbm: string
  dtbmId: string
  dtpp: string
  dtppId: string
}

declare module './index' {
  interface BillKinds { prepaid: typeof prepaid }
  interface Headers { prepaid: DeferredExpense }
  interface Rows { prepaid: { dets: ApportionedRow } }
}
