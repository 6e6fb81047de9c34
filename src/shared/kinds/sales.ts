import type { BillHeader } from '../header'
import type { Id } from '../id'
import type { BillKind } from './kind'

/** 销售目标 */
const sales = {
  name: '销售目标', prefix: 'MB', editor: '/pages/sales/add_sales', header: 'order', id: 'id',
  record: 'salesTarget', askedBy: 'id',
  blocks: { dets: { id: 'mxid' } },
  endpoint: 'sales', rights: 'sales', bType: 24, asks: 'index:sendapprove',
} as const satisfies BillKind

export default sales

export interface SalesTarget extends BillHeader {
  id: Id
  /** 目标名称 */
  mbmc: string
  /** 开始日期 and 结束日期 */
  ksrq: string
  jsrq: string
  /** 责任部门, and 责任人, who has no id here */
  zrbm: string
  zrbmId: Id
  zrr: string
}

/** What somebody is to reach */
export interface TargetRow extends Record<string, unknown> {
  mxid: Id
  rowno: number | string
  /** 目标类型, 1 to 4 */
  mblx: number
  /** 任务成员, and their number */
  rwcy: string
  rwcyId: Id
  gh: string
  /** The target itself: an amount or a count */
  mbcs: number | string
  /** 说明 */
  sm: string
}

declare module './index' {
  interface BillKinds { sales: typeof sales }
  interface Headers { sales: SalesTarget }
  interface Rows { sales: { dets: TargetRow } }
  interface Extras { sales: { /** Its rows by their kinds */ list1: TargetRow[], list2: TargetRow[], list3: TargetRow[], list4: TargetRow[] } }
}
