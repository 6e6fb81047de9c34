import type { Id } from '../id'
import type { OffsetHeader, WriteOff } from '../money'
import type { SupplierBlock } from '../parties'
import type { BillKind } from './kind'

/** 应付冲销单 */
const writeoff = {
  name: '应付冲销单', prefix: 'FC', editor: '/pages/writeoff/add_writeoff', header: 'order', id: 'writeoffId',
  record: 'upmsWriteoff',
  blocks: { writeoffDets: { id: 'detailId', as: 'writeoff' } },
  endpoint: 'writeoff', rights: 'writeoff', bType: 25, asks: 'update:sendapprove', billType: 410,
} as const satisfies BillKind

export default writeoff

/** In lists it says who its suppliers are, and which documents it writes off. */
export interface PayableOffset extends OffsetHeader, Pick<SupplierBlock, 'gysbm'> {
  writeoffId: Id
  /** 冲销原单 */
  cxydh: string
}

/** 冲销: part of a document that is owed for no more, with the supplier whose document it is */
export interface OffsetPayable extends WriteOff, Pick<SupplierBlock, 'gysbm' | 'gysmc'> {
  /** The ids of a saved row, and of its bill */
  detailId?: number
  writeoffId?: number
  /** 冲销原单 */
  cxydh: string
  /** 已付金额 */
  yfje: number | string
  /** 未付金额 */
  wfje: number | string
}

declare module './index' {
  interface BillKinds { writeoff: typeof writeoff }
  interface Headers { writeoff: PayableOffset }
  interface Rows { writeoff: { writeoffDets: OffsetPayable } }
}
