/*
 * Describes a follow-up visit to a customer: one header, which carries the ratings and the latest
 * progress, and a list of visit records under it.
 */
import type { VisitRecord } from '../endpoints/visits'
import type { BillHeader } from '../header'
import type { Id } from '../id'
import type { Ratings } from '../jobs'
import type { CustomerIds, HomeParties, ServedCustomer } from '../parties'
import type { BillKind } from './kind'

/** 回访单 */
const interview = {
  name: '回访单', prefix: 'HF', editor: '/pages/interview/add_interview', header: 'interview', id: 'interviewId',
  record: 'upmsInterviewSheet',
  blocks: { records: { id: 'detailId', as: 'upmsInterviewDetail' } },
  endpoint: 'interview', rights: 'interviewSheet', billType: 310, ywdj: 11, reminder: '售后回访提醒',
  required: 'khbm 客户编码, shdz 送货地址?',
} as const satisfies BillKind

export default interview

export interface Interview extends BillHeader, ServedCustomer, CustomerIds, HomeParties, Ratings {
  interviewId: Id
  /** 驻店设计师 with their number */
  zdsjs: string
  sjsgh: string
  /** 回访进度, 回访时间, 下次回访 and 进度更新, as the latest record says */
  hfjd: string
  hfsj: string
  cxhfrq: string
  jdgx: string
}

declare module './index' {
  // As the constant has no `lines`, `Known` adds nothing for them and `billKinds.interview.lines`
  // keeps the optional type from `BillKind`: code that reads it for this kind has to reckon with
  // undefined.
  interface BillKinds { interview: typeof interview }
  interface Headers { interview: Interview }
  interface Rows { interview: { records: VisitRecord } }
}
