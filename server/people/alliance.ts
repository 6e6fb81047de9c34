import type { Call } from '../calls/call'
import type { Company, Network } from '../company/company'
import { Refusal } from '../calls/reply'
import type { AllianceMember, SharedCustomer } from '../company/records'

/** 企业ID: by which other companies know a company */
export const companyId = ({ seq }: Pick<Company, 'seq'>) => `QY${seq}`

export const companyBehind = ({ companies }: Pick<Network, 'companies'>, cyid: string) => companies.find((company) => companyId(company) === cyid)

export const membershipOf = (company: Company) => company.network.members.find(({ cyid }) => cyid === companyId(company))

/** The company's own membership */
export function ownMembership({ company }: Pick<Call, 'company'>): AllianceMember {
  const own = membershipOf(company)
  if (!own) throw new Refusal('当前企业未加入联盟！')
  return own
}

/** The members of the company's alliance, itself included */
export function alliesOf(company: Company): AllianceMember[] {
  const own = membershipOf(company)
  return company.network.members.filter(({ unionId }) => unionId === own?.unionId)
}

/** What someone has shared is known to nobody else any more, and neither is what those have shared in their turn. */
function withdraw(shared: SharedCustomer, memberId: number) {
  shared.parties = shared.parties.filter((party) => party.memberId !== memberId)
  for (const party of shared.parties.filter(({ from }) => from === memberId)) withdraw(shared, party.memberId)
}

/** Someone belongs to the alliance no more. Leads that were made of shared customers stay with those who have made them. */
export function removeMember(network: Network, { memberId, unionId }: AllianceMember) {
  for (const shared of network.shared) withdraw(shared, memberId)
  network.shared = network.shared.filter(({ parties }) => parties.length)
  network.members = network.members.filter((member) => member.memberId !== memberId)
  if (!network.members.some((member) => member.unionId === unionId)) network.unions = network.unions.filter((union) => union.unionId !== unionId)
}
