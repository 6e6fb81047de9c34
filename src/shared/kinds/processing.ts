import type { BillHeader, Handler } from '../header'
import type { Id } from '../id'
import type { BillKind } from './kind'

/** 加工结算单 */
const processing = {
  name: '加工结算单', prefix: 'JG', editor: '/pages/processing/add_process', header: 'order', id: 'statementId',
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

declare module './index' {
  interface BillKinds { processing: typeof processing }
  interface Headers { processing: Settlement }
}
