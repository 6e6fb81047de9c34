import type { TransferredWork } from '../endpoints/processing'
import type { BillHeader, Handler } from '../header'
import type { Id } from '../id'
import type { GoodsLine } from '../lines'
import type { BillKind } from './kind'

/** 加工结算单 */
const processing = {
  name: '加工结算单', prefix: 'JG', editor: '/pages/processing/add_process', header: 'order', id: 'statementId',
  record: 'statement', askedBy: 'id',
  blocks: { dets: { id: 'mxid', reply: 'details' } },
  endpoint: 'process', save: 'processing_save', rights: 'process', moves: 'create', bType: 30, billType: 490,
  required: 'kdrq 开单日期, dwbm 单位编码',
  lines: { type: 22, price: 'ybzdj', amount: true, stock: 'none' },
} as const satisfies BillKind

export default processing

/** Who works on goods */
export interface Workshop {
  /** 单位编码 */
  dwbm: string
  /** 加工单位 */
  jgdw: string
}

export interface Settlement extends BillHeader, Handler, Workshop {
  statementId: Id
  /** 应付总金额 */
  yfzje: number
  /** 支付状态 */
  zfzt: string
}

/** 结算明细: work that was done on the goods of a transfer, and what is owed for it */
export interface SettlementLine extends GoodsLine, TransferredWork {
  /** The saved line; empty for a new one */
  mxid: Id
  /** 调拨单号, with the transfer and its line */
  dbdh: string
  dbdhId: Id
  dbjgmxid: Id
  /** 订货单号 */
  dhdh: string
  /** 其他金额 */
  qtje: number | string
  /** 应付金额 */
  yfje: number | string
  /** 说明 */
  sm: string
}

declare module './index' {
  interface BillKinds { processing: typeof processing }
  interface Headers { processing: Settlement }
  interface Rows { processing: { dets: SettlementLine } }
}
