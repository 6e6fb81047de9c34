import type { BillHeader } from '../header'
import type { Id } from '../id'
import type { CustomerIds, ServedCustomer } from '../parties'
import type { BillKind } from './kind'

/** 业务报备单 */
const report = {
  name: '业务报备单', prefix: 'BB', editor: '/pages/report/add_report', header: 'order', id: 'id',
  record: 'report', askedBy: 'id',
  endpoint: 'report', del: 'delete', rights: 'report', bType: 31, asks: 'update:sendAudit', decides: 'approve:audit', billType: 500,
  required: 'khbm 客户编码, hbbm 伙伴编码',
} as const satisfies BillKind

export default report

export interface BusinessReport extends BillHeader, ServedCustomer, CustomerIds {
  id: Id
  /** 报备类型: when the deal is reported */
  bblx: string
  /** 伙伴编码 and 伙伴名称: several, joined by commas */
  hbbm: string
  hbmc: string
  /** 预计购买 and 有效截止 */
  yjgm: string
  yxjz: string
  /** 报备人 */
  bbr: string
}

declare module './index' {
  interface BillKinds { report: typeof report }
  interface Headers { report: BusinessReport }
}
