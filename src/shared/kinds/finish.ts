import type { CompletedBill } from '../completion'
import type { BillHeader } from '../header'
import type { Id } from '../id'
import type { GoodsLine } from '../lines'
import type { CustomerBlock, CustomerIds } from '../parties'
import type { BillKind } from './kind'

/** 完工单 */
const finish = {
  name: '完工单', prefix: 'WG', editor: '/pages/finish/add_finish', header: 'order', id: 'id',
  record: 'finish',
  blocks: { dets: { id: 'mxid' } },
  endpoint: 'finish', rights: 'finish', bType: 26, asks: 'create:sendAudit', decides: 'approve:audit', billType: 450,
  required: 'khbm 客户编码',
} as const satisfies BillKind

export default finish

export interface Finish extends BillHeader, CustomerBlock, CustomerIds {
  id: Id
  /** 区分地址: only bills of the one delivery address are dealt with. */
  qfdz: boolean
  /** 总金额, as the server adds it up */
  zje: number
}

declare module './index' {
  interface BillKinds { finish: typeof finish }
  interface Headers { finish: Finish }
  interface Rows { finish: { dets: CompletedBill } }
  interface Extras { finish: { /** The goods of its bills */ goods: GoodsLine[] } }
}
