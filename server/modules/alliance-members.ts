/*
 * Founds alliances of companies and lets companies join, manage and leave them. The state lies in
 * the network that the companies share: `unions`, and `members` that tie a company to a union,
 * with `fqr` marking the founder. Joining somebody else's alliance takes two steps: `apply` or
 * `invite` leaves a message with the other side, and the question declared under the same title
 * joins the company once they agree. Time passes in between, so the answer checks the conditions
 * afresh.
 */
import { formatDate } from '../../src/shared/dates'
import { readersOf } from '../calls/access'
import { alliesOf, companyBehind, companyId, membershipOf, ownMembership, removeMember } from '../people/alliance'
import type { AllianceMember } from '../company/records'
import type { Call, Module } from '../calls/call'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { Refusal } from '../calls/reply'
import { found, matches, page, pick, within } from '../calls/select'
import { partnersOf } from '../people/shared-customers'
import { declareQuestion, leaveMessage } from '../kinds/system-messages'

/** Who shares customers, or deals with shared ones */
const right = readersOf('客户管理', '联盟')
/**
 * Needed to invite, and also passed along with the message that asks the other company.
 */
const mayDecide = 'upms:unionMember:index:invent'

/**
 * A missing member is allowed and finds no union, which yixiang_unionmember relies on for a
 * company without an alliance.
 */
const unionOf = ({ network }: Company, member: AllianceMember | undefined) => network.unions.find(({ unionId }) => unionId === member?.unionId)

function list({ body, company }: Call) {
  // Every member's union must still exist, as the lookup is not checked.
  const rows = alliesOf(company).map((member) => ({ ...unionOf(company, member)!, ...member }))
  return page(rows.filter((row) => found(row, body.search, ['cymc', 'sm']) && matches(row, pick(body, ['cymc', 'sm', 'jrfs']))
    && within(row.jrsj.slice(0, 10), body.kdrqc, body.kdrqd)), body)
}

/** The company's membership, if it has founded the alliance */
function founder(call: Call): AllianceMember {
  const own = ownMembership(call)
  if (!own.fqr) throw new Refusal('当前企业不是联盟发起人，没有此操作的权限！')
  return own
}

/** A company belongs to one alliance. Who is alone in their own one may still join another. */
function mustBeAlone(company: Company) {
  // The company itself is among its allies, so a count of 1 means alone and 2 means that somebody
  // else is there.
  if (alliesOf(company).length > 1) throw new Refusal(`${company.shortName}已加入联盟，不允许重复加入！`)
}

function join(company: Company, unionId: number, jrfs: AllianceMember['jrfs']) {
  const { network, newId, shortName } = company
  const old = membershipOf(company)
  // The old membership goes first, so that the company does not end up with two. The callers have
  // made sure that it has none or is alone in it, so no other member loses their alliance by this.
  if (old) removeMember(network, old)
  // Founding is the one way to get `fqr`; those who apply or are invited join without it.
  network.members.push({ unionId, memberId: newId(), cyid: companyId(company), cymc: shortName, fqr: jrfs === '创建联盟', jrfs, jrsj: formatDate(Date.now()), sm: '' })
}

const named = ({ master = {} }: Row): Row => {
  if (!String(master.lmmc ?? '').trim()) throw new Refusal('请输入联盟名称！')
  // Taking just these two fields keeps a request from overwriting unionId or lmid, as the result
  // is spread over the union.
  return pick(master, ['lmmc', 'bz'])
}

function create({ body, company }: Call) {
  if (!company.shortName) throw new Refusal('需先维护企业信息中的企业简称，请确认。')
  if (membershipOf(company)) throw new Refusal('当前企业已创建或加入联盟，不允许重复新增，请确认。')
  const unionId = company.newId()
  // The public id derives from the internal one: unionId 12 becomes LM12, which is what `apply`
  // looks for. A blank name throws in `named` before the push, so no nameless union is left
  // behind.
  company.network.unions.push({ unionId, lmid: `LM${unionId}`, lmmc: '', bz: '', ...named(body) })
  join(company, unionId, '创建联盟')
}

function update(call: Call) {
  const { body, company } = call
  const union = unionOf(company, founder(call))!
  // Found before the union is changed, so an unknown memberId leaves both untouched.
  const member = alliesOf(company).find(({ memberId }) => memberId === Number(body.master?.memberId))
  if (!member) throw new Refusal('联盟成员不存在！')
  Object.assign(union, named(body))
  member.sm = body.master.sm ?? ''
}

/** The founder is the last to go. */
function leave(company: Company, member: AllianceMember) {
  if (member.fqr && alliesOf(company).length > 1) throw new Refusal('在解散联盟之前，需先删除其他联盟成员，请确认。')
  removeMember(company.network, member)
}

function remove(call: Call) {
  // Called for its refusal alone. Founders can name their own membership too, and `leave` then
  // stops them while others remain.
  founder(call)
  const member = alliesOf(call.company).find(({ memberId }) => memberId === Number(call.body.memberId))
  if (!member) throw new Refusal('联盟成员不存在！')
  leave(call.company, member)
}

/** Asks the other side of an application or an invitation. What it is about stands in the message. */
const ask = (company: Company, other: Company, messageTitle: string, unionId: number) => leaveMessage(other, mayDecide, {
  messageType: '联盟消息', messageTitle, messageFrom: company.shortName, messageBody: company.network.unions.find((union) => union.unionId === unionId)!.lmmc,
  subject: { unionId, cyid: companyId(company) },
})

function apply({ body, company }: Call) {
  mustBeAlone(company)
  const { companies, members, unions } = company.network
  const union = unions.find(({ lmid }) => lmid === String(body.lmid ?? '').trim())
  // The founder's company has to answer, so it is traced through the founding member. An unknown
  // lmid, a founder who cannot be found and the caller's own alliance all end in the same refusal.
  const first = members.find(({ fqr, unionId }) => fqr && unionId === union?.unionId)
  const other = first && companyBehind({ companies }, first.cyid)
  if (!union || !other || other === company) throw new Refusal('联盟不存在，请核对联盟ID！')
  ask(company, other, '申请加入联盟', union.unionId)
}

function invite(call: Call) {
  const { unionId } = founder(call)
  const other = companyBehind(call.company.network, String(call.body.cyid ?? '').trim())
  if (!other || other === call.company) throw new Refusal('企业不存在，请核对成员ID！')
  // The invited company must be alone, whereas `apply` asks this of the caller.
  mustBeAlone(other)
  ask(call.company, other, '邀请加入联盟', unionId)
}

/** The alliance may have changed since somebody was asked. */
function mustStand(company: Company, unionId: number) {
  // Expects the founder's company. If it was asked about union 5 and has since founded union 8,
  // the request no longer stands.
  const own = membershipOf(company)
  if (!own?.fqr || own.unionId !== unionId) throw new Refusal('联盟已解散！')
}

declareQuestion('申请加入联盟', ({ company }, { subject }, agrees) => {
  if (!agrees) return
  // The founder's company is answering here, and the subject's cyid names the applicant. Both
  // checks come before `join`, which removes the old membership at once.
  const applicant = companyBehind(company.network, subject!.cyid)!
  mustStand(company, subject!.unionId)
  mustBeAlone(applicant)
  join(applicant, subject!.unionId, '申请加入')
})

declareQuestion('邀请加入联盟', ({ company }, { subject }, agrees) => {
  if (!agrees) return
  // The roles are reversed compared with an application: cyid leads to the founder who invited,
  // and the answering company is the one that joins.
  mustStand(companyBehind(company.network, subject!.cyid)!, subject!.unionId)
  mustBeAlone(company)
  join(company, subject!.unionId, '邀请加入')
})

export default {
  /** As a filter (`type` 2) the company's own name can be chosen as well. */
  union_member: {
    right,
    run({ body, company }) {
      const members = Number(body.type) === 2 ? alliesOf(company) : partnersOf(company)
      return page(members.filter((member) => found(member, body.search, ['cymc'])).map(({ memberId, cymc }) => ({ member_id: memberId, cymc })), body)
    },
  },
  yixiang_unionmember: {
    right,
    run({ body, company }) {
      // Blank names stand in for a company without an alliance, so the call still answers.
      const { lmid, lmmc } = unionOf(company, membershipOf(company)) ?? { lmid: '', lmmc: '' }
      // Every partner carries the same lmid and lmmc in the search, so searching for the
      // alliance's name brings up all of them.
      return page(partnersOf(company).filter((member) => found({ ...member, lmid, lmmc }, body.search, ['cymc', 'lmid', 'lmmc']))
        .map(({ memberId, cymc }) => ({ member_id: memberId, cymc, lmbm: lmid, lmmc })), body)
    },
  },
  member_list: { right: 'upms:unionMember:read', run: list },
  member_create: { right: 'upms:unionMember:index:create', run: create },
  member_update: { right: 'upms:unionMember:index:edit', run: update },
  member_del: { right: 'upms:unionMember:index:delete', run: remove },
  member_exit: { right: 'upms:unionMember:index:exit', run: (call) => leave(call.company, ownMembership(call)) },
  member_apply: { right: 'upms:unionMember:index:apply', run: apply },
  member_invent: { right: mayDecide, run: invite },
  /** The others get to know the company's present name. */
  member_sync: { right: 'upms:unionMember:index:sync', run: (call) => { ownMembership(call).cymc = call.company.shortName } },
} satisfies Module
