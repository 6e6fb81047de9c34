/*
 * Gives the first user who belongs to a distributor a day of dealings: a return, a receipt that
 * settles a delivery, and an advance. The steps run in this order because the advance is sized by
 * the customer's balance, which is read after the other two bills have been added. All three share
 * one party header, effective and dated today.
 */
import { isOfKind } from '../../src/shared/bill-kinds'
import { getNowDay } from '../../src/shared/dates'
import { rounded } from '../../src/shared/numbers'
import { linesOf } from '../company/bill-store'
import type { Company } from '../company/company'
import { customerOf } from '../company/customers'
import { receivables, receivingRow } from '../money/receivables'
import { balanceOf, ledgerOf } from '../money/customer-ledger'
import { givenBack } from './returns'
import { settle } from './settle'

/** What the distributor who has an account here did today: returned goods, settled a delivery and paid in advance. */
export function sampleDistributorPayments(company: Company) {
  const { accounts: [account], bills, users } = company
  // There must be a user with a distributor, and further down a delivery to that distributor, or
  // the sample data can't be built.
  const distributor = users.find((user) => user.distributor)!.distributor!
  const party = { ...customerOf(distributor), kdrq: getNowDay(), lczt: '生效', cjr: users[0].realname }

  const delivery = bills.of('delivery').find(({ header }) => header.khbm === distributor.khbm)!
  const returned = givenBack(company, delivery, linesOf(delivery)[0])
  bills.add('returndetail', { ...party, thyj: '出库单号', zje: returned.jhje, bz: '' }, { detail: [returned] })

  // More than 100 has to be open, so that a round amount remains to be received once the odd part
  // is taken off.
  const open = receivables(company).find(({ khbm, djlx, wglje }) => khbm === distributor.khbm && isOfKind(djlx, 'delivery') && Number(wglje) > 100)
  if (open) {
    // The odd part below 100 is written off and the rest received: of 2345.67 open, 45.67 is
    // written off and 2300 paid.
    const cxje = rounded(open.wglje % 100, 2)
    const bcskje = rounded(open.wglje - cxje, 2)
    const { jszh, settlement } = settle(company, account, bcskje)
    bills.add('receivables', { ...party, skje: bcskje, jszh, qfdz: true, zy: '尾数冲销' }, { settlement, prepaid: [], writeoff: [receivingRow(company, open, bcskje, cxje)] })
  }

  // A balance below 0 is a debt, which the advance covers with 30,000 on top; a credit adds
  // nothing. A balance of -12,345 gives 42,345, which the next line rounds to 42,000.
  const ysje = Math.max(0, -balanceOf(ledgerOf(company, distributor.khbm))) + 30_000
  const { jszh, settlement } = settle(company, account, Math.round(ysje / 1000) * 1000)
  bills.add('advancereceived', { ...party, skyj: '手工录入', ysje: settlement[0].jsje, jszh, zy: '预存货款' }, { settlement })
}
