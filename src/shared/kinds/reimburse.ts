import type { BillHeader } from '../header'
import type { Id } from '../id'
import type { BillKind } from './kind'

/** 报销单 */
const reimburse = {
  name: '报销单', prefix: 'BX', editor: '/pages/reimburse/add_reimburse', header: 'order', id: 'reimburseId',
  record: 'upmsReimburse', askedBy: 'id',
  blocks: { dets: { id: 'mxid', reply: 'upmsReimburseDetail' } },
  endpoint: 'reimburse', rights: 'reimburse', bType: 19, asks: 'index:sendapprove', decides: 'index:approveAction',
  saves: 'index:save', billType: 190,
} as const satisfies BillKind

export default reimburse

export interface Reimbursement extends BillHeader {
  reimburseId: Id
  /** 报销日期 */
  bxrq: string
  /** 报销人: number, name, organisation, department and post */
  gh: string
  xm: string
  rzjg: string
  rzbm: string
  drzw: string
  /** 报销类别 */
  fylb: string
  /** 报销部门 */
  bxbm: string
  bxbmId: Id
  /** 报销总金额 */
  bxzje: number
  /** 支付状态, in lists */
  zfzt: string
  /** 经手人, who has no id here */
  jsr: string
}

type Fee = number | string

/** 报销明细: what somebody has laid out on a day */
export interface LaidOut extends Record<string, unknown> {
  rowno: number | string
  /** The ids of a saved row, and of its bill */
  mxid?: Id
  reimburseId?: Id
  /** 发生日期 */
  fsrq: string
  /** 招待费, 差旅费, 电话费 and 其他费用 */
  zdf: Fee
  clf: Fee
  dhf: Fee
  qtfy: Fee
  /** 金额小计 */
  jexj: Fee
  /** 说明 */
  sm: string
}

declare module './index' {
  interface BillKinds { reimburse: typeof reimburse }
  interface Headers { reimburse: Reimbursement }
  interface Rows { reimburse: { dets: LaidOut } }
}
