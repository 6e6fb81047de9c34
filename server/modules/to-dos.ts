import { billKinds, billRight, withTwin, type BillKind } from '../../src/shared/bill-kinds'
import type { ToDo } from '../../src/shared/endpoints/messages'
import { everyone } from '../calls/access'
import { allRequests, requestsFor, type ApprovalRequest } from '../kinds/approvals'
import type { Call, Module } from '../calls/call'
import type { Bill } from '../company/bill-store'
import type { Company } from '../company/company'
import { isFor, recordsOf, type OfficeRecord } from '../kinds/office'
import { perCompany } from '../company/per-company'
import { Refusal } from '../calls/reply'
import { found, idsOf, page } from '../calls/select'
import type { Session } from '../calls/sessions'
import { pushNumber } from '../kinds/waiting'

/** Plans and logs go to people who read them, not to approvers. */
const officeTypes = { plan: 21, journal: 22 } as const

/** What users have taken out of their lists, as list, user and item */
const hidden = perCompany(() => new Set<string>())

const nobody = { realname: '', username: '' }

/** What bills call what they come to */
const amounts = ['zje', 'skje', 'ysje', 'fkje', 'yfje', 'yfzje', 'doje', 'azfze', 'wxfze', 'ssgf', 'sqje', 'bxzje']
/**
 * Being allowed to read one of these kinds is not enough to see an amount.
 */
const withoutMoney: BillKind[] = [billKinds.amountdelivery, billKinds.amountreturndetail]

/** What a bill comes to, for those who may open it with its money */
function amountOf({ kind, header }: Bill, session: Session): number | undefined {
  // One readable kind among those of withTwin is enough, as long as it isn't in withoutMoney.
  const shows = withTwin(billKinds[kind]).some((one) => !withoutMoney.includes(one) && session.can(billRight(one, 'read')))
  // The order of `amounts` decides: the first field that is neither missing nor 0 wins. A header
  // with zje 0 and skje 50 comes to 50, and one with nothing but zeros to undefined.
  return shows ? amounts.map((field) => header[field]).find(Boolean) : undefined
}

function fromRequest(request: ApprovalRequest, session: Session, { users }: Company): ToDo {
  const { user } = session
  const { id, bill, steps } = request
  const { id: bId, kind, header, approver } = bill
  const decisions = steps.filter(({ agree }) => agree)
  // The user's own latest decision goes before a later one of somebody else, so a list of handled
  // items shows what this user said. Only without one does the last decision of all count.
  const decision = decisions.findLast((step) => step.user === user) ?? decisions.at(-1)
  const waiting = approver.filter(({ czlx }) => czlx === '审批').map(({ ccUserId }) => users.find(({ userId }) => userId === ccUserId))
  // Once somebody has decided, that person is shown. Before that it is the user, if the request
  // waits for them, then the first one it waits for, and at last blank names, so that the fields
  // below can be read without a check.
  const decider = decision?.user ?? waiting.find((one) => one === user) ?? waiting[0] ?? nobody
  // The first step is the asking itself: its author, time and text become the creator, the
  // creation time and the reason. A request must therefore have at least one step.
  const [asked] = steps
  return {
    id, bId, bType: billKinds[kind].bType!, bXtdh: header.xtdh, khmc: header.khmc ?? header.gysmc ?? header.jgdw, zje: amountOf(bill, session), jsr: header.jsr ?? header.xm ?? '', bz: header.bz ?? header.zy ?? header.qjsy ?? '',
    sqyy: asked.content, spyj: decision?.content ?? '', createTime: asked.time, createName: asked.user.realname, createUser: asked.user.username,
    approvalName: decider.realname, approvalUser: decider.username,
  }
}

/**
 * Nobody decides on a plan or journal, so the fields for reasons and approvers stay empty, and the
 * record's own id serves as the bill id too.
 */
function fromRecord({ id, kind, author, created, fields }: OfficeRecord): ToDo {
  return {
    id, bId: id, bType: officeTypes[kind as 'plan'], bXtdh: fields.xtdh, jsr: '', bz: fields.bz ?? '', sqyy: '', spyj: '', createTime: created,
    createName: author.realname, createUser: author.username, approvalName: '', approvalUser: '', field5: fields.sjr, field7: fields.cs,
  }
}

/** The items of a list of a user, the latest first: 1 待办, 2 已办, 3 驳回 */
function itemsOf({ company, session }: Call, list: number): ToDo[] {
  const { user } = session
  // Reading takes the place of deciding here: a record is in list 1 until the user is among its
  // readers, and in list 2 from then on.
  const isIn = (record: OfficeRecord) => isFor(user, record) && record.readers.has(user) === (list === 2)
  const records = list === 3 ? [] : recordsOf(company, 'plan', 'journal').filter(isIn)
  return [...requestsFor(company, user, list).map((request) => fromRequest(request, session, company)), ...records.map(fromRecord)]
    .filter(({ id }) => !hidden(company).has(`${list}/${user.userId}/${id}`)).toSorted((one, other) => other.createTime - one.createTime)
}

/** 抄送: who is told of the requests among some items */
function peopleOf(company: Company, items: ToDo[]) {
  const ids = new Set(items.map(({ id }) => id))
  return allRequests(company).filter(({ id }) => ids.has(id))
    .flatMap(({ id, copies }) => copies.map(({ realname, username }) => ({ czlx: '抄送', instanceId: id, realname, ccUserName: username })))
}

export default {
  backlog_list: everyone((call) => {
    const { body, company, session: { user } } = call
    const items = itemsOf(call, Number(body.approvalStatus)).filter((item) => found(item, body.search, ['bXtdh', 'bz']))
    const { data: instance, total } = page(items, body)
    return { instance, person: peopleOf(company, instance), total, pushNumer: pushNumber(company, user) }
  }),
  /** Hides items from the user alone. */
  backlog_del: everyone(({ body: { approvalStatus, ids }, company, session: { user } }) => {
    if (Number(approvalStatus) === 1) throw new Refusal('待办事项处理后才能删除！')
    // Number() makes "2" and 2 give the same key as in itemsOf, for example 2/7/31 for list 2,
    // user 7 and item 31. Hiding an item twice changes nothing, as the keys are a set.
    for (const id of idsOf(ids)) hidden(company).add(`${Number(approvalStatus)}/${user.userId}/${id}`)
  }),
} satisfies Module
