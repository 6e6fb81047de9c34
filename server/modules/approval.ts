import { askRight, billKinds, decideRight, type BillDirectory } from '../../src/core/bill-kinds'
import { formatDate } from '../../src/core/dates'
import { selfChecked } from '../core/access'
import type { Body, Call, Module } from '../core/backend'
import { makeEffective } from '../core/bill-module'
import type { Bill, Row } from '../core/bill-store'
import { forbidden, Refusal } from '../core/reply'
import { found, page } from '../core/select'
import { owns } from '../core/sessions'
import type { User } from '../core/users'

const steps = new WeakMap<Bill, Row[]>()

/** Notes what was done, for the bill's history. */
function note(bill: Bill, { session }: Call, czlx: string, agree: string, content: string) {
  const rows = steps.get(bill) ?? []
  rows.push({ createTime: formatDate(Date.now()), approvalUserName: session.user.realname, czlx, agree, content })
  steps.set(bill, rows)
}

/** The bill that a call means: ids are unique, but some kinds share an approval kind. */
function billOf({ company, session }: Call, { bType, bId }: Body, state: string): Bill {
  const kinds = (Object.keys(billKinds) as BillDirectory[]).filter((kind) => billKinds[kind].bType === Number(bType))
  const bill = kinds.map((kind) => company.bills.find(kind, bId)).find(Boolean)
  if (!bill || !session.owns(bill)) throw new Refusal('单据不存在或已被删除！')
  if (bill.header.lczt !== state) throw new Refusal(`当前单据不是${state}状态！`)
  return bill
}

const canDecide = (user: User, bill: Bill) =>
  owns(user, bill) && user.rights.some(({ permissionValue }) => permissionValue === decideRight(billKinds[bill.kind]))

/** Who may decide on a bill, the user's own superior first */
const approvers = ({ company, session }: Call, bill: Bill) =>
  company.users.filter((user) => user !== session.user && canDecide(user, bill)).toSorted((a, b) => Number(a.username === 'admin') - Number(b.username === 'admin'))

const recordOf = (user: User, czlx: string) => ({ ccUserId: user.userId, realname: user.realname, czlx })

function usersOf({ company }: Call, ids: unknown): User[] {
  return [...new Set(Array.isArray(ids) ? ids.map(Number) : [])].map((id) => {
    const user = company.users.find(({ userId }) => userId === id)
    if (!user) throw new Refusal('所选人员不存在！')
    return user
  })
}

/** Those who are asked to decide on a bill. Nobody could take it any further if they may not. */
function decidersOf(call: Call, bill: Bill, ids: unknown): Row[] {
  const users = usersOf(call, ids)
  const unable = users.find((user) => !canDecide(user, bill))
  if (unable) throw new Refusal(`${unable.realname}没有审批此单据的权限！`)
  return users.map((user) => recordOf(user, '审批'))
}

function allow({ session }: Call, bill: Bill, right: typeof askRight) {
  session.need(right(billKinds[bill.kind]))
}

function mine({ session }: Call, bill: Bill, czlx: string): Row {
  const record = bill.approver.find((row) => row.ccUserId === session.user.userId && row.czlx === czlx)
  if (!record) throw new Refusal('当前单据不需要您处理！')
  return record
}

const people = ({ body, company }: Call, users: User[]) => page(users
  .map(({ userId, username, realname, employee }) => ({
    userId, username, realname, organizationFullName: employee ? `${company.name}.${employee.rzbm}` : company.name, headshipNames: employee?.drzw ?? '',
  }))
  .filter((row) => found(row, body.search, ['realname', 'username'])), body)

/** Whoever can ask for an approval, or decide on one, may choose who else does. */
const takesPart = Object.values(billKinds).filter(({ bType }) => bType).flatMap((kind) => [askRight(kind), decideRight(kind)])

export default {
  examine_apply_before: selfChecked((call) => {
    const bill = billOf(call, call.body, '制订')
    allow(call, bill, askRight)
    const [first] = approvers(call, bill)
    return first ? { sprId: String(first.userId), spr: first.realname } : null
  }),
  examine_apply_save: selfChecked((call) => {
    const bill = billOf(call, call.body, '制订')
    allow(call, bill, askRight)
    const deciders = decidersOf(call, bill, call.body.spr)
    if (!deciders.length) throw new Refusal('请选择审批人！')
    // Who decides comes first: a user who asked and decides is shown what there is to do.
    bill.approver = [
      ...deciders, recordOf(call.session.user, '发起'), ...usersOf(call, call.body.csr).map((user) => recordOf(user, '抄送')),
    ]
    bill.header.lczt = '待审批'
    bill.header.sqyy = call.body.yjnr ?? ''
    note(bill, call, '发起', '', call.body.yjnr ?? '')
  }),
  examine_apply_repeal: selfChecked((call) => {
    const bill = billOf(call, call.body, '待审批')
    mine(call, bill, '发起')
    Object.assign(bill, { approver: [] })
    bill.header.lczt = '制订'
    note(bill, call, '撤销', '', '')
  }),
  examine_approve_check: selfChecked((call) => {
    const bill = billOf(call, call.body, '待审批')
    mine(call, bill, '审批')
    return { nextSprId: '', nextSpr: '', sqyy: bill.header.sqyy ?? '' }
  }),
  /** The last approval makes the bill effective; a rejection gives it back. */
  examine_approve_save: selfChecked((call) => {
    const { body } = call
    const bill = billOf(call, body, '待审批')
    allow(call, bill, decideRight)
    const record = mine(call, bill, '审批')
    const agreed = body.zxyj === '同意'
    const left = agreed ? [...decidersOf(call, bill, body.spr), ...bill.approver.filter((row) => row !== record)] : []
    if (!agreed) bill.header.lczt = '制订'
    else if (!left.some(({ czlx }) => czlx === '审批')) makeEffective(bill, call)
    // What refuses to take effect still waits for the same people.
    bill.approver = left
    note(bill, call, '审批', body.zxyj, body.yjnr ?? '')
  }),
  examine_approved_list: { right: takesPart, run: (call) => people(call, call.company.users.filter(({ distributor, kq }) => !distributor && !kq)) },
  examine_copy_list: { right: takesPart, run: (call) => people(call, call.company.users.filter(({ distributor }) => !distributor)) },
  /** 流程记录 of a bill */
  recordcz_list: selfChecked(({ body, company, session }) => {
    const bill = company.bills.numbered(body.xtdh)
    if (bill && !session.mayRead(bill)) throw forbidden()
    return bill ? steps.get(bill) ?? [] : []
  }),
  /** The id of a document by its kind in words and its number; nothing when the user may not see it */
  examine_info_type: selfChecked(({ body, company, session }) => {
    const bill = company.bills.numbered(body.xtdh)
    return bill && billKinds[bill.kind].name === body.djlx && session.mayRead(bill) ? String(bill.id) : ''
  }),
} satisfies Module
