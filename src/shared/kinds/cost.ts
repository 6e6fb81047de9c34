import type { BillHeader } from '../header'
import type { Id } from '../id'
import type { CustomerFacts } from '../parties'
import type { BillKind } from './kind'

/** 费用申请单 */
const cost = {
  name: '费用申请单', prefix: 'FY', editor: '/pages/cost/add_cost', header: 'order', id: 'costId',
  record: 'upmsCost', askedBy: 'id',
  blocks: { dets: { id: 'mxid', reply: 'upmsCostDetail' } },
  endpoint: 'cost', rights: 'cost', bType: 4, billType: 200,
} as const satisfies BillKind

export default cost

export interface CostRequest extends Omit<BillHeader, 'bz'>, Pick<CustomerFacts, 'khbm' | 'khmc' | 'shdz'> {
  costId: Id
  /** 申请部门 and 申请人 */
  sqbm: string
  sqbmId: Id
  sqr: string
  sqrId: Id
  /** 申请类别 */
  sqlb: string
  /** 申请金额 */
  sqje: number | string
  /** 支付状态, in lists */
  zfzt: string
  /** 品牌名称 */
  ppmc: string
  /** 用途说明 */
  ytsm: string
}

type Fee = number | string

/** 费用明细: what a part of it will cost */
export interface RequestedCost extends Record<string, unknown> {
  rowno: number | string
  /** The ids of a saved row, and of its bill */
  mxid?: Id
  costId?: Id
  /** 开始日期 and 截止日期 */
  ksrq: string
  jzrq: string
  /** 交通费, 的士费, 餐费, 住宿费 and 其他费用 */
  jtf: Fee
  dsf: Fee
  cf: Fee
  zsf: Fee
  qtfy: Fee
  /** 费用小计 */
  fyxj: Fee
  /** 说明 */
  sm: string
}

declare module './index' {
  interface BillKinds { cost: typeof cost }
  interface Headers { cost: CostRequest }
  interface Rows { cost: { dets: RequestedCost } }
}
