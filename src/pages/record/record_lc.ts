/*
 * Turns an approval step into a history entry headed by the approver and the action, with a dash
 * where result or opinion is empty.
 */
import type { ApprovalStep } from '@/shared/endpoints/records'
import { BillHistory } from './history'

/** 流程记录: the approval steps of a bill */
export default class ApprovalHistory extends BillHistory<'recordcz_list'> {
  title = '流程记录'
  endpoint = 'recordcz_list' as const

  entry({ createTime, approvalUserName, czlx, agree, content }: ApprovalStep) {
    return { time: createTime, title: `${approvalUserName} ${czlx}`, lines: [`结果：${agree || '—'}`, `意见：${content || '—'}`] }
  }
}
