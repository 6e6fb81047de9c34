import { getNowDay } from '../../src/shared/dates'
import type { SharedCustomer as SharedCustomerRow } from '../../src/shared/endpoints/alliance'
import type { CustomerFacts } from '../../src/shared/parties'
import { alliesOf, companyBehind, membershipOf } from './alliance'
import type { AllianceMember, Party, SharedCustomer, User } from '../company/records'
import type { Company, Network } from '../company/company'
import type { Bill } from '../company/bill-store'
import { customerFacts, customerOf } from '../company/customers'
import { fromAlliance, nextLeadCode } from './leads'
import { pick } from '../calls/select'

const memberOf = ({ members }: Network, id: number | undefined) => members.find(({ memberId }) => memberId === id)

/** The lead that a party has of a shared customer */
export function leadOf(network: Network, { memberId, source }: Party): Bill | undefined {
  const company = companyBehind(network, memberOf(network, memberId)?.cyid ?? '')
  return source?.kind === 'yixiang' ? company?.bills.find('yixiang', source.id) : undefined
}

/** What others get to know of a customer; nothing once the record is gone */
function factsOf(network: Network, { parties: [first] }: SharedCustomer): CustomerFacts | undefined {
  const lead = leadOf(network, first)?.header
  if (lead) return pick({ ...lead, xsbm: lead.bbbm, ywy: lead.bbywy, dgy: lead.bbdgy }, customerFacts)
  const company = companyBehind(network, memberOf(network, first.memberId)!.cyid)
  const customer = first.source?.kind === 'clientrecord' && company?.customers.find(({ customerId }) => customerId === first.source!.id)
  return customer ? pick(customerOf(customer), customerFacts) : undefined
}

/** A shared customer, as one of those sees it who know it */
export interface View {
  shared: SharedCustomer
  own: Party
  /** The viewer, who has shared it with them, and who has got it through them. What it is to others stays with these. */
  parties: Party[]
  /** What the lists say */
  row: SharedCustomerRow
}

function viewOf(network: Network, shared: SharedCustomer, memberId: number): View | undefined {
  const own = shared.parties.find((party) => party.memberId === memberId)
  const facts = own && factsOf(network, shared)
  if (!own || !facts) return
  const isBelow = (party: Party, id: number): boolean => party.memberId === id
    || shared.parties.some((above) => above.memberId === party.from && isBelow(above, id))
  const parties = shared.parties.filter((party) => isBelow(party, memberId) || isBelow(own, party.memberId))
  const isFollowed = parties.some((party) => party.from && leadOf(network, party)?.blocks.track?.length)
  return {
    shared, own, parties,
    row: {
      ...facts, unionId: shared.unionId, gxcy: memberOf(network, own.from ?? memberId)!.cymc, gxr: own.gxr, gxsj: own.gxsj,
      gxzt: own.from ? '获得' : '共享', gjzt: isFollowed ? '已跟进' : '未跟进', gxcs: parties.length - 1,
    },
  }
}

/** The shared customers that a company knows, the latest first */
export function sharedWith(company: Company): View[] {
  const member = membershipOf(company)
  if (!member) return []
  const views = company.network.shared.flatMap((shared) => viewOf(company.network, shared, member.memberId) ?? [])
  return views.toSorted((one, other) => other.own.gxsj - one.own.gxsj)
}

/** The shared customer that a record of the company stands for, whether it was shared by the company or with it */
export function sharingOf(company: Company, source: NonNullable<Party['source']>): SharedCustomer | undefined {
  const member = membershipOf(company)
  return company.network.shared.find(({ parties }) =>
    parties.some((party) => party.memberId === member?.memberId && party.source?.kind === source.kind && party.source.id === source.id))
}

/** Lets other members know a customer, those who don't know it yet. */
export function shareWith(shared: SharedCustomer, from: Party, members: readonly AllianceMember[], gxr: string, gxsj = Date.now()) {
  const fresh = members.filter(({ memberId }) => !shared.parties.some((party) => party.memberId === memberId))
  shared.parties.push(...fresh.map(({ memberId }): Party => ({ memberId, from: from.memberId, gxr, gxsj })))
  // Whose own it is finds it under the day on which they have shared it last.
  if (!from.from && fresh.length) Object.assign(from, { gxr, gxsj })
}

/** Shares a record of the company with other members. */
export function shareRecord(company: Company, source: NonNullable<Party['source']>, members: readonly AllianceMember[], gxr: string, gxsj = Date.now()) {
  const { memberId } = membershipOf(company)!
  const known = sharingOf(company, source)
  const shared = known ?? { unionId: company.newId(), parties: [{ memberId, gxr, gxsj, source }] }
  if (!known) company.network.shared.push(shared)
  shareWith(shared, shared.parties.find((party) => party.memberId === memberId)!, members, gxr, gxsj)
}

/** Makes a lead of what another member has shared. */
export function importLead(company: Company, { own, row }: View, { employee, realname, userId }: User): Bill {
  const today = getNowDay()
  const lead = company.bills.add('yixiang', {
    ...pick(row, ['khmc', 'lxr', 'lxdh', 'ssxq', 'shdz', 'xsqd', 'khdj']), khbm: nextLeadCode(company), khly: fromAlliance, gzzt: '', kdrq: today, bbrq: today,
    bbbm: employee?.rzbm ?? '', bbbmId: employee?.rzbmId ?? '', bbywy: '', bbywyId: '', ywygh: '', bbdgy: employee?.xm ?? '', bbdgyId: employee?.employId ?? '',
    dgygh: employee?.gh ?? '', bz: '', cjr: realname, cjrId: userId,
  }, { detail: [], track: [] })
  own.source = { kind: 'yixiang', id: lead.id }
  return lead
}

/** With whom the company can share its customers: everyone in its alliance but itself */
export function partnersOf(company: Company): AllianceMember[] {
  const own = membershipOf(company)
  return alliesOf(company).filter((member) => member !== own)
}
