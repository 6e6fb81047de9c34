import { askRight, billKinds, decideRight, isOfKind, type BillDirectory } from '../../src/shared/bill-kinds'
import { formatDate } from '../../src/shared/dates'
import { officeKinds, officeRight } from '../../src/shared/office-kinds'
import { selfChecked } from '../calls/access'
import { ask, note, passOn, requestsOf } from '../kinds/approvals'
import type { Body, Call, Module } from '../calls/call'
import { makeEffective, mustBeReady, turn } from '../kinds/bill-module'
import type { Bill } from '../company/bill-store'
import { forbidden, Refusal } from '../calls/reply'
import { mustHaveSeen, stamp } from '../calls/seen'
import { found, page } from '../calls/select'
import { may, mayRead } from '../calls/sessions'
import type { Company } from '../company/company'
import type { User } from '../company/records'

/** The bill that a call means: ids are unique, but some kinds share an approval kind. */
function billOf(call: Call, { bType, bId }: Body, state: string): Bill {
  const { company, session } = call
  const kinds = (Object.keys(billKinds) as BillDirectory[]).filter((kind) => billKinds[kind].bType === Number(bType))
  const bill = kinds.map((kind) => company.bills.find(kind, bId)).find(Boolean)
  if (!bill || !session.owns(bill)) throw new Refusal('单据不存在或已被删除！')
  mustHaveSeen(call, bill.id, bill.header)
  if (bill.header.lczt !== state) throw new Refusal(`当前单据不是${state}状态！`)
  return bill
}

const canDecide = (user: User, bill: Bill) => may(user, bill, decideRight)

/** Whom a bill or a record can be sent to: those who have left the company would never see it. */
const colleagues = ({ users }: Company) => users.filter(({ distributor, employee }) => !distributor && employee?.qy !== false)

/** Who may decide on a bill, the user's own superior first */
const approvers = ({ company, session }: Call, bill: Bill) =>
  colleagues(company).filter((user) => user !== session.user && canDecide(user, bill)).toSorted((a, b) => Number(a.username === 'admin') - Number(b.username === 'admin'))

function usersOf({ company }: Call, ids: unknown): User[] {
  return [...new Set(Array.isArray(ids) ? ids.map(Number) : [])].map((id) => {
    const user = company.users.find(({ userId }) => userId === id)
    if (!user) throw new Refusal('所选人员不存在！')
    return user
  })
}

/** The people behind some ids, all of whom must be able to take their part */
function able(call: Call, bill: Bill, ids: unknown, can: typeof canDecide, part: string): User[] {
  const users = usersOf(call, ids)
  const unable = users.find((user) => !can(user, bill))
  if (unable) throw new Refusal(`${unable.realname}没有${part}此单据的权限！`)
  return users
}

/** Those who are asked to decide on a bill. Nobody could take it any further if they may not. */
const decidersOf = (call: Call, bill: Bill, ids: unknown) => able(call, bill, ids, canDecide, '审批')

function allow({ session }: Call, bill: Bill, right: typeof askRight) {
  if (!may(session.user, bill, right)) throw forbidden()
}

function mustConcern({ session }: Call, bill: Bill, czlx: string) {
  if (!bill.approver.some((row) => row.ccUserId === session.user.userId && row.czlx === czlx)) throw new Refusal('当前单据不需要您处理！')
}

const people = ({ body, company }: Call, users: User[]) => page(users
  .map(({ userId, username, realname, employee }) => ({
    userId, username, realname, organizationFullName: employee ? `${company.name}.${employee.rzbm}` : company.name, headshipNames: employee?.drzw ?? '',
  }))
  .filter((row) => found(row, body.search, ['realname', 'username'])), body)

/** Whoever can ask for an approval, or decide on one, may choose who else does. */
const takesPart = Object.values(billKinds).filter(({ bType }) => bType).flatMap((kind) => [askRight(kind), decideRight(kind)])
/** Office records are for colleagues too. */
const addresses = [...takesPart, ...Object.values(officeKinds).map((kind) => officeRight(kind, kind.saves))]

export default {
  examine_apply_before: selfChecked((call) => {
    const bill = billOf(call, call.body, '制订')
    allow(call, bill, askRight)
    mustBeReady(bill, call)
    const [first] = approvers(call, bill)
    return first ? { sprId: String(first.userId), spr: first.realname } : null
  }),
  examine_apply_save: selfChecked((call) => {
    const bill = billOf(call, call.body, '制订')
    allow(call, bill, askRight)
    mustBeReady(bill, call)
    const deciders = decidersOf(call, bill, call.body.spr)
    if (!deciders.length) throw new Refusal('请选择审批人！')
    const copies = able(call, bill, call.body.csr, mayRead, '查看')
    ask(call.company, bill, call.session.user, { deciders, copies, reason: call.body.yjnr })
    stamp(bill.header, call)
  }),
  examine_apply_repeal: selfChecked((call) => {
    const bill = billOf(call, call.body, '待审批')
    mustConcern(call, bill, '发起')
    Object.assign(bill, { approver: [] })
    turn(bill, '制订', call)
    note(call.company, bill, { user: call.session.user, czlx: '撤销', agree: '', content: '' })
  }),
  examine_approve_check: selfChecked((call) => {
    const bill = billOf(call, call.body, '待审批')
    mustConcern(call, bill, '审批')
    return { nextSprId: '', nextSpr: '', sqyy: bill.header.sqyy ?? '' }
  }),
  /** The last approval makes the bill effective; a rejection gives it back. */
  examine_approve_save: selfChecked((call) => {
    const { body, company, session: { user } } = call
    const bill = billOf(call, body, '待审批')
    allow(call, bill, decideRight)
    mustConcern(call, bill, '审批')
    const agreed = body.zxyj === '同意'
    const left = agreed ? passOn(bill, user, decidersOf(call, bill, body.spr)) : []
    if (!agreed) turn(bill, '制订', call)
    else if (left.some(({ czlx }) => czlx === '审批')) stamp(bill.header, call)
    else makeEffective(bill, call)
    // What refuses to take effect still waits for the same people.
    bill.approver = left
    note(company, bill, { user, czlx: '审批', agree: agreed ? '同意' : '不同意', content: body.yjnr ?? '' })
  }),
  examine_approved_list: { right: takesPart, run: (call) => people(call, colleagues(call.company).filter(({ kq }) => !kq)) },
  examine_copy_list: { right: addresses, run: (call) => people(call, colleagues(call.company)) },
  /** 流程记录 of a bill */
  recordcz_list: selfChecked(({ body, company, session }) => {
    const bill = company.bills.numbered(body.xtdh)
    if (bill && !session.mayRead(bill)) throw forbidden()
    return bill ? requestsOf(company, bill).toReversed().flatMap(({ steps }) => steps).map(({ user, time, czlx, agree, content }) =>
      ({ createTime: formatDate(time), approvalUserName: user.realname, czlx, agree, content })) : []
  }),
  /** The id of a document by its kind in words and its number; nothing when the user may not see it */
  examine_info_type: selfChecked(({ body, company, session }) => {
    const bill = company.bills.numbered(body.xtdh)
    return bill && isOfKind(body.djlx, bill.kind) && session.mayRead(bill) ? String(bill.id) : ''
  }),
} satisfies Module
