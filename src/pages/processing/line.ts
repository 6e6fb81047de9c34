import type { TransferredWork } from '@/shared/endpoints/processing'
import type { Id } from '@/shared/id'
import type { GoodsLine } from '@/shared/lines'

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

export const newSettlementLine = (): SettlementLine => ({
  mxid: '', dbdh: '', dbdhId: '', dbjgmxid: '', yjgmxid: '', dhdh: '', kdrq: '', jczbm: '', jczgg: '', jgqsl: '', jghsl: '', jgxq: '',
  jjdw: '', jjsl: '', skdj: '', skje: '', jglb: '', jglbId: '', jgdj: '', jgje: '', qtje: '', yfje: '', sm: '',
  khbm: '', khmc: '', lxr: '', lxdh: '', ssxq: '', shdz: '', xsqd: '', khdj: '', xsbm: '', xsbmId: '', ywy: '', ywygh: '', dgy: '', dgygh: '',
})
