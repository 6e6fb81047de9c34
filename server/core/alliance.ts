import type { Call } from './backend'
import type { Company } from './company'
import { Refusal } from './reply'

/** 联盟: dealers who share customers */
export interface Union {
  unionId: number
  /** 联盟ID and 联盟名称 */
  lmid: string
  lmmc: string
  /** 备注 */
  bz: string
}

/** 联盟成员 */
export interface AllianceMember {
  memberId: number
  unionId: number
  /** 成员ID and 联盟成员 */
  cyid: string
  cymc: string
  /** 发起人 */
  fqr: boolean
  /** 加入方式 and 加入时间 */
  jrfs: '创建联盟' | '邀请加入' | '申请加入'
  jrsj: string
  /** 说明 */
  sm: string
}

/** Someone who knows a shared customer */
export interface Party {
  memberId: number
  /** Who has shared it with them; nobody, if the customer is their own */
  from?: number
  /** 共享人 and 共享时间 */
  gxr: string
  gxsj: number
  /** The record that they have of it themselves, once they have one */
  source?: { kind: 'yixiang' | 'clientrecord', id: number }
}

/** A customer or a lead that members have shared. What is known of them stands in the record of the first party alone. */
export interface SharedCustomer {
  unionId: number
  parties: Party[]
}

/** What the companies on this server have in common */
export interface Network {
  companies: Company[]
  unions: Union[]
  members: AllianceMember[]
  shared: SharedCustomer[]
}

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
