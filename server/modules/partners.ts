import { customerReaders, readersOf } from '../calls/access'
import type { Call, Module } from '../calls/call'
import { customerOf } from '../company/customers'
import { customerTexts, found, isTrue, matches, page, pageInside, typedPart } from '../calls/select'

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

export default {
  choiceclient_list: { right: customerReaders, run: (call) => pageInside(addresses(call), call.body) },
  /** Whom a visit can follow up */
  choice_interview_list: { right: readersOf('interview'), run: (call) => pageInside(addresses(call), call.body) },
  closeanaccount_list: {
    right: readersOf('销售单据', '财务'),
    run({ body, company }) {
      const rows = company.accounts.filter((row) => row.qy && found(row, body.search, ['zhbm', 'zhmc']))
      return page(rows.map(({ accountId, zhbm, zhmc }) => ({ accountId, zhbm, zhmc })), body)
    },
  },
} satisfies Module

