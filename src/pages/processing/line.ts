import type { CustomerFacts } from '@/shared/parties'
import type { Id } from '@/shared/id'
import type { GoodsLine } from '@/shared/lines'

/** 结算明细: work that was done on the goods of a transfer, and what is owed for it */
export interface SettlementLine extends GoodsLine, CustomerFacts {
  /** The saved line; empty for a new one */
  mxid: Id
  /** 调拨单号, with the transfer and its line */
  dbdh: string
  dbdhId: Id
  dbjgmxid: Id
  /** The line of the order that the goods are for, and 订货单号 */
  yjgmxid: Id
  dhdh: string
  /** 开单日期 of the transfer */
  kdrq: string
  /** 基础砖编码 and 基础砖规格 */
  jczbm: string
  jczgg: string
  /** 加工前数量, 加工后数量 and 加工需求 */
  jgqsl: number | string
  jghsl: number | string
  jgxq: string
  /** 计价单位 and 计价数量 */
  jjdw: string
  jjsl: number | string
  /** 收客单价 and 收客金额 */
  skdj: number | string
  skje: number | string
  /** 加工类别 */
  jglb: string
  jglbId: Id
  /** 加工单价 and 加工金额 */
  jgdj: number | string
  jgje: number | string
  /** 其他金额 */
  qtje: number | string
  /** 应付金额 */
  yfje: number | string
  /** 说明 */
  sm: string
  xsbmId: Id
  ywygh: string
  dgygh: string
}

export const newSettlementLine = (): SettlementLine => ({
  mxid: '', dbdh: '', dbdhId: '', dbjgmxid: '', yjgmxid: '', dhdh: '', kdrq: '', jczbm: '', jczgg: '', jgqsl: '', jghsl: '', jgxq: '',
  jjdw: '', jjsl: '', skdj: '', skje: '', jglb: '', jglbId: '', jgdj: '', jgje: '', qtje: '', yfje: '', sm: '',
  khbm: '', khmc: '', lxr: '', lxdh: '', ssxq: '', shdz: '', xsqd: '', khdj: '', xsbm: '', xsbmId: '', ywy: '', ywygh: '', dgy: '', dgygh: '',
})
