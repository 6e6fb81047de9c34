import type { Body, Call } from '../calls/call'
import { customerTexts, found, isTrue, matches, pick, typedPart } from '../calls/select'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { customerFacts, customerOf } from '../company/customers'

/** Who has brought or advises a customer: lists let people type these names. */
export const helpers = ['jsr', 'sjs', 'xmjl']

/** One row for each delivery address; a distributor sees only their own. */
export function addresses({ body, company, session }: Call) {
  const { search, khbm, khmc, lxr, lxdh, ssxq, shdz, xsqd, khdj, xsbm, ywy, dgy, jsr, sjs, xmjl, sm } = body
  const own = session.user.distributor
  // The number of a bill leads to where it went.
  const destination = company.bills.numbered(search)?.header.shdz
  const typed = [...helpers, ...typedPart(company.customers, 'khbm', khbm)]
  return company.customers
    .filter((customer) => (!own || customer === own) && (!isTrue(body.qy) || customer.qy))
    .flatMap((customer) => customer.addresses.map((address) => ({ ...address, ...customerOf(customer, address), customerId: customer.customerId })))
    .filter((row) => (found(row, search, customerTexts) || row.shdz === destination)
      && matches(row, { khbm, khmc, lxr, lxdh, ssxq, shdz, xsqd, khdj, xsbm, ywy, dgy, jsr, sjs, xmjl, sm }, typed))
}

/** 下单日期: when each customer has ordered last; a draft is no order yet. */
export function lastOrders({ bills }: Company): Map<string, string> {
  return new Map(bills.effective('dinhuo', 'costdinhuo').toReversed().map(({ header }) => [header.khbm, header.kdrq]))
}

/** Whether a customer at one of their addresses is let through by a search and the filters */
export const isAsked = ({ search, ...body }: Body) => (party: Row) =>
  matches(party, pick(body, customerFacts)) && found(party, search, ['khbm', 'khmc', 'lxr', 'lxdh', 'shdz'])
