import { billKinds, draftOf } from '../../src/shared/bill-kinds'
import type { Bill } from '../company/bill-store'
import type { Company } from '../company/company'
import { perCompany } from '../company/per-company'
import type { User } from '../company/records'

/** What somebody has done with a request */
interface Step {
  user: User
  time: number
  czlx: '发起' | '审批' | '撤销'
  agree: '' | '同意' | '不同意'
  content: string
}

/** 审批申请: a bill that was sent for approval, and what has become of it */
export interface ApprovalRequest {
  id: number
  bill: Bill
  steps: [Step, ...Step[]]
  /** 抄送: who is told of it */
  copies: User[]
}

/** The newest first */
export const allRequests = perCompany((): ApprovalRequest[] => [])

/** What has been asked of a bill so far, the newest first */
export const requestsOf = (company: Company, bill: Bill) => allRequests(company).filter((request) => request.bill === bill)

const recordOf = ({ userId, realname }: User, czlx: string) => ({ ccUserId: userId, realname, czlx })

/** Sends a bill for approval. */
export function ask(company: Company, bill: Bill, asker: User, { deciders, copies = [], reason = '', time = Date.now() }: {
  deciders: User[]
  copies?: User[]
  /** 申请事由 */
  reason?: string
  time?: number
}) {
  allRequests(company).unshift({ id: company.newId(), bill, copies, steps: [{ user: asker, time, czlx: '发起', agree: '', content: reason }] })
  // Who decides comes first: a user who asked and decides is shown what there is to do.
  bill.approver = [...deciders.map((user) => recordOf(user, '审批')), recordOf(asker, '发起'), ...copies.map((user) => recordOf(user, '抄送'))]
  Object.assign(bill.header, { lczt: '待审批', sqyy: reason })
}

/** Notes what was done with the request for a bill. */
export function note(company: Company, bill: Bill, step: Omit<Step, 'time'>) {
  requestsOf(company, bill)[0]?.steps.push({ ...step, time: Date.now() })
}

/** Those who decide next take the place of the one who has agreed. */
export const passOn = (bill: Bill, decider: User, next: User[]) => [
  ...next.map((user) => recordOf(user, '审批')), ...bill.approver.filter(({ ccUserId, czlx }) => ccUserId !== decider.userId || czlx !== '审批'),
]

const decisionBy = ({ steps }: ApprovalRequest, user: User, agree: string) => steps.findLast((step) => step.user === user && step.agree === agree)

/** The lists in which a user finds a request: 1 待办, 2 已办, 3 驳回 */
function listsOf(request: ApprovalRequest, user: User, isLatest: boolean): number[] {
  const { bill, copies, steps } = request
  const last = steps.at(-1)!
  if (last.czlx === '撤销') return []
  const decides = isLatest && bill.header.lczt === '待审批' && bill.approver.some(({ ccUserId, czlx }) => ccUserId === user.userId && czlx === '审批')
  // What was refused waits for who had asked until they ask again or do without.
  const isReturned = isLatest && last.agree === '不同意' && steps[0].user === user && bill.header.lczt === draftOf(billKinds[bill.kind])
  return [
    ...decides ? [1] : [],
    ...copies.includes(user) || decisionBy(request, user, '同意') ? [2] : [],
    ...isReturned || decisionBy(request, user, '不同意') ? [3] : [],
  ]
}

/** The requests in one of a user's lists; bills that are gone leave them all. */
export function requestsFor(company: Company, user: User, list: number): ApprovalRequest[] {
  const seen = new Set<Bill>()
  return allRequests(company).filter((request) => {
    const isLatest = !seen.has(request.bill)
    seen.add(request.bill)
    return listsOf(request, user, isLatest).includes(list) && company.bills.find(request.bill.kind, request.bill.id) === request.bill
  })
}
