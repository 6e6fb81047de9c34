/*
 * Describes a request for leave that consists of a header alone, filled partly from the employee's
 * file and passed on by approval.
 */
import type { BillHeader } from '../header'
import type { Id } from '../id'
import type { EmployeeFile } from '../session-record'
import type { BillKind } from './kind'

/** 请假条 */
const leave = {
  name: '请假条', prefix: 'QJ', editor: '/pages/leave/add_leave', header: 'teaminfo', id: 'leaveId',
  record: 'upmsLeave',
  endpoint: 'leave', rights: 'leave', bType: 20, asks: 'index:sendAudit', decides: 'index:audit',
  saves: 'index:save', billType: 290,
  required: 'qjlx 请假类型, kssj 开始时间, jssj 结束时间, qjts 请假天数',
} as const satisfies BillKind

export default leave

export interface Leave extends BillHeader, Omit<EmployeeFile, 'employId'> {
  leaveId: Id
  /** 请假日期 */
  qjrq: string
  /** 请假类型 */
  qjlx: string
  /** 开始时间 and 结束时间: whole days */
  kssj: string
  jssj: string
  /** 请假天数, as the user counts them */
  qjts: string
  /** 请假事由 */
  qjsy: string
}

declare module './index' {
  interface BillKinds { leave: typeof leave }
  // No `Rows` entry goes with this, because the constant has no `blocks`. A list added there needs
  // its row type declared here under the same key.
  interface Headers { leave: Leave }
}
