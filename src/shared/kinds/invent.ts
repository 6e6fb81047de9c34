import type { CommonLine } from '../goods-line'
import type { BillHeader, Handler } from '../header'
import type { Id } from '../id'
import type { BillKind } from './kind'

/** 盘点单 */
const invent = {
  name: '盘点单', twin: 'amountinvent', prefix: 'PD', editor: '/pages/invent/add_invent', header: 'inventory', id: 'inventoryId',
  record: 'upmsInventorySheet',
  blocks: { inventoryDets: { id: 'mxid', reply: 'upmsInventoryDetail', names: { sl: 'goods_num', spsl: 'goods_num', cbdj: 'jhdj' } } },
  endpoint: 'invent', rights: 'Invent', bType: 8, billType: 360,
  required: 'zrbm 责任部门',
  lines: { type: 14, price: 'ybzdj', amount: true, stock: 'moves' },
} as const satisfies BillKind

export default invent

export interface Count extends BillHeader, Handler {
  inventoryId: Id
  /** 业务类型 */
  ywlx: string
  /** 责任部门 */
  zrbm: string
  zrbmId: Id
  /** 盈亏总金额, in lists */
  ykzje: number
}

/** A line of a stock count. `goods_num` is what was found; it is empty until somebody has counted. */
export interface CountLine extends CommonLine {
  /** 账面数量 at the moment of counting */
  zmsl: number | string
  /** When the books said so, as the server tells it */
  asked: number | string
  /** 盈亏数量: how much more was found than the books say */
  yksl: number | string
  /** 成本单价, and 成本金额 of what was found */
  jhdj: number | string
  jhje: number | string
  /** 盈亏金额 */
  ykje: number | string
  /** 盈亏原因 */
  ykyy: string
}

declare module './index' {
  interface BillKinds { invent: typeof invent }
  interface Headers { invent: Count }
  interface Rows { invent: { inventoryDets: CountLine } }
}
