import type { Body, Call, Module } from '../core/backend'
import { perCompany } from '../core/per-company'
import { found, isTrue, matches, page } from '../core/select'
import { customerOf } from '../data/bills'
import type { Company } from '../data/company'
import { tradersOf } from '../data/traders'

/** A list whose rows and count lie together in `data`. */
function inside(list: unknown[], body: Body) {
  const { data, total } = page(list, body)
  return { rows: data, total }
}

/** They stay with their customers, whoever is added later. */
const firstTraders = perCompany((company) => [...tradersOf(company)])

/** Who brought the customer (介绍人), who designs the home (设计师), and who leads the work there (项目经理) */
function helpersOf(company: Company, addressId: number) {
  const traders = firstTraders(company)
  const [introducer, designer] = [traders[addressId % traders.length]!, traders[addressId % 4]!]
  const leader = company.staff[addressId % company.staff.length]!
  return { jsr: introducer.wldw, jsrbm: introducer.wlbm, sjs: designer.wldw, sjsbm: designer.wlbm, xmjl: leader.xm, xmjlbm: leader.gh }
}

/** One row for each delivery address; a distributor sees only their own. */
function addresses({ body, company, session }: Call) {
  const { search, khbm, khmc, lxr, lxdh, ssxq, shdz, xsqd, khdj, xsbm, ywy, dgy, jsr, sjs, xmjl } = body
  const own = session.user.distributor
  return company.customers
    .filter((customer) => (!own || customer === own) && (!khbm || customer.khbm === khbm) && (!isTrue(body.qy) || customer.qy))
    .flatMap((customer) => customer.addresses.map((address) => ({
      ...customerOf(customer, address), ...helpersOf(company, address.addressId), customerId: customer.customerId, addressId: address.addressId,
    })))
    .filter((row) => found(row, search, ['khbm', 'khmc', 'lxr', 'lxdh', 'ssxq'])
      && matches(row, { khmc, lxr, lxdh, ssxq, shdz, xsqd, khdj, xsbm, ywy, dgy, jsr, sjs, xmjl }))
}

export default {
  choiceclient_list: (call) => inside(addresses(call), call.body),
  /** Whom a visit can follow up */
  choice_interview_list: (call) => inside(addresses(call), call.body),
  closeanaccount_list({ body, company }) {
    const rows = company.accounts.filter((row) => row.qy && found(row, body.search, ['zhbm', 'zhmc']))
    return page(rows.map(({ accountId, zhbm, zhmc }) => ({ accountId, zhbm, zhmc })), body)
  },
} satisfies Module

