/*
 * Describes a bill that records goods sold on earlier documents: the constant tells how to load
 * and save it, the types what its header and lines hold.
 */
import type { SalesLine } from '../goods-line'
import type { BillHeader } from '../header'
import type { Id } from '../id'
import type { CustomerBlock } from '../parties'
import type { BillKind } from './kind'

/** 历史单据 */
const history = {
  name: '历史单据', prefix: 'LS', editor: '/pages/history/add_history', header: 'order', id: 'listId',
  record: 'history', askedBy: 'id',
  blocks: { dets: { id: 'detailId', reply: 'details' } },
  endpoint: 'history', rights: 'history',
  required: 'khbm 客户编码, khmc 客户名称, shdz 送货地址?',
  lines: { type: 7, price: 'ybzdj', amount: true, stock: 'none' },
} as const satisfies BillKind

export default history

export interface HistoricalBill extends BillHeader, CustomerBlock {
  listId: Id
}

/** 历史明细: goods that were sold on an earlier document */
export interface HistoricalLine extends SalesLine {
  /** 原单类型, 原单单号 and 原单日期 */
  ydlx: string
  yddh: string
  kdrq: string
}

declare module './index' {
  interface BillKinds { history: typeof history }
  interface Headers { history: HistoricalBill }
  // `dets` must stay the key used in `blocks`. A load calls these rows `details`, and as the block
  // gives no `names`, only `sl` is renamed, to `goods_num`.
  interface Rows { history: { dets: HistoricalLine } }
}
