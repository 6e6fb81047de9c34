import type { BillHeader, Handler } from '../header'
import type { Id } from '../id'
import type { BillKind } from './kind'

/** 提成方案 */
const royalty = {
  name: '提成方案', prefix: 'TF', editor: '/pages/royalty/add_royalty', header: 'order', id: 'royaltyId',
  record: 'royaltySetting', askedBy: 'id',
  blocks: { dets: { id: 'mxid', reply: 'details' } },
  endpoint: 'royalty', rights: 'royalty',
} as const satisfies BillKind

export default royalty

export interface CommissionPlan extends Omit<BillHeader, 'zbdh'>, Handler {
  royaltyId: Id
  /** 提成方案: its name */
  tcfa: string
  /** 执行日期从 and 执行日期到 */
  zxrqc: string
  zxrqd: string
  /** 执行部门 and 执行岗位: several, joined by commas, and their ids */
  zxbm: string
  zxbmId: string
  zxgw: string
  zxgwId: string
}

/** 提成明细: who gets how much of which sales */
export interface CommissionRule {
  rowno: number | string
  /** The id of a saved rule */
  mxid: Id
  /** 计提方式 */
  jtfs: string
  /** 销售渠道 */
  xsqd: string
  /** 品牌名称 */
  ppmc: string
  /** 销售类别 */
  xslb: string
  /** 当月业绩从 */
  dyyjc: number | string
  /** 当月业绩到 */
  dyyjd: number | string
  /** 折扣从 */
  zkc: number | string
  /** 折扣到 */
  zkd: number | string
  /** 提成率 */
  tcl: number | string
  /** 说明 */
  sm: string
}

declare module './index' {
  interface BillKinds { royalty: typeof royalty }
  interface Headers { royalty: CommissionPlan }
  interface Rows { royalty: { dets: CommissionRule } }
}
