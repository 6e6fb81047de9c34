/*
 * Describes the bill that moves money from one account to another, first as settings and then as
 * types. The header carries both accounts and the amount, while the rows under dets are receipts
 * of the type CollectionRow.
 */
import type { CollectionRow } from '../endpoints/allocation'
import type { Id } from '../id'
import type { MoneyHeader } from '../money'
import type { BillKind } from './kind'

/** 资金调拨单 */
const allocation = {
  name: '资金调拨单', prefix: 'ZJ', editor: '/pages/allocation/add_allocation', header: 'order', id: 'allocationId',
  record: 'allocation', askedBy: 'id',
  blocks: { dets: { id: 'mxid' } },
  endpoint: 'allocation', rights: 'allocation', bType: 9, billType: 460,
} as const satisfies BillKind

export default allocation

export interface FundTransfer extends MoneyHeader {
  allocationId: Id
  /** 调拨类型 */
  dblx: string
  /** 调出编号 and 调出账户 */
  dcbh: string
  dczh: string
  /** 调入编号 and 调入账户 */
  drbh: string
  drzh: string
  /** 调拨金额 */
  doje: number | string
  /** 收款日期从 and 收款日期到: whose receipts it hands in */
  skrqc: string
  skrqd: string
}

declare module './index' {
  interface BillKinds { allocation: typeof allocation }
  interface Headers { allocation: FundTransfer }
  // The key dets repeats the one in blocks; rename both together, or the row type no longer
  // belongs to the block.
  interface Rows { allocation: { dets: CollectionRow } }
}
