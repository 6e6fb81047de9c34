/*
 * Lists leads that need attention and lets them be reported anew under other people. Both lists
 * send the leads through the same filters and differ only in the test for which leads are meant.
 * Reporting anew sets bbrq to today, which takes a lead off the list of expiring reports.
 */
import { getNowDay } from '../../src/shared/dates'
import type { Call, Module } from '../calls/call'
import type { Bill } from '../company/bill-store'
import { daysSince } from '../../src/shared/days'
import { isDue } from '../people/leads'
import { Refusal } from '../calls/reply'
import { found, idsOf, matches, pageWith, pick, typedPart, within } from '../calls/select'

/** For how many days a report holds, and how many days before its end it is worth a reminder */
const validday = 30
const notice = 7

const filters = ['lczt', 'gzzt', 'bbbm', 'bbywy', 'bbdgy', 'khbm', 'khmc', 'lxr', 'lxdh', 'ssxq', 'shdz', 'xsqd', 'khdj', 'bz'] as const
const told = [...filters, 'khly', 'bbrq', 'customerId', 'xcgzrq'] as const

/** The leads that a reminder is about, as far as the filters let them through */
const leads = ({ body, company }: Call, isMeant: (lead: Bill) => boolean) => company.bills.of('yixiang').filter(isMeant).map(({ header }) => header)
  .filter((lead) => within(lead.bbrq, body.rqc, body.rqd) && matches(lead, pick(body, filters), typedPart(company.bills.of('yixiang').map(({ header }) => header), 'khbm', body.khbm)) && found(lead, body.search, ['xtdh', 'khbm', 'khmc', 'lxdh']))
  .map((lead) => pick(lead, told))

/**
 * True from day 23 on, as 30 - 7 = 23: a report of 22 days ago isn't listed yet. There is no upper
 * end, so reports past their 30 days stay on the list.
 */
const isExpiring = ({ header: { lczt, gzzt, bbrq } }: Bill) => lczt === '跟踪' && gzzt !== '失败' && daysSince(bbrq) >= validday - notice

function expiring(call: Call) {
  return pageWith(leads(call, isExpiring), call.body, { validday })
}

function waiting(call: Call) {
  // cqts is the number of days since the planned date in xcgzrq.
  return pageWith(leads(call, isDue).map((lead) => ({ ...lead, id: lead.customerId, cqts: daysSince(lead.xcgzrq) })), call.body, {})
}

/** Gives leads to other people; their reports begin anew. */
function reportAnew({ body, company }: Call): number {
  // An unknown id stays in the list as undefined, so that the next check refuses the whole batch
  // instead of skipping it.
  const chosen = idsOf(body.ids).map((id) => company.bills.find('yixiang', id)?.header)
  if (!chosen.length || chosen.some((lead) => lead?.lczt !== '跟踪')) throw new Refusal('只有跟踪状态的意向客户才能重新报备！')
  const sellers = [body.bbywyId, body.bbdgyId].map(idsOf)
  // Both roles need at least one person, and each id must belong to the staff.
  if (sellers.some((ids) => !ids.length || ids.some((id) => !company.staff.some(({ employId }) => employId === id)))) throw new Refusal('报备人员不存在！')
  const creator = company.users.find(({ userId }) => userId === Number(body.cjrId))
  if (!creator) throw new Refusal('创建人不存在！')
  // The department is taken over only when its id was sent; otherwise the leads keep theirs.
  const people = pick(body, [...body.bbbmId ? ['bbbmId', 'bbbm'] : [], 'bbywyId', 'ywygh', 'bbywy', 'bbdgyId', 'dgygh', 'bbdgy'])
  for (const lead of chosen) Object.assign(lead!, people, { bbrq: getNowDay(), kdrq: getNowDay(), cjr: creator.realname, cjrId: creator.userId })
  return chosen.length
}

export default {
  customer_due: { right: 'upms:customerDue:read', run: expiring },
  customer_track: { right: 'upms:customerTrack:read', run: waiting },
  yixiang_batchUpdate: { right: 'upms:intenttional:index:edit', run: reportAnew },
} satisfies Module
