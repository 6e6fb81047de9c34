import { sumOf } from '../../src/shared/numbers'
import type { Call, Module } from '../calls/call'
import type { Row } from '../company/bill-store'
import { customerFacts, customerOf } from '../company/customers'
import type { Customer } from '../company/records'
import { groupBy, groupsBy, page, pageWith, pick, within } from '../calls/select'
import { amountsOf, balanceOf, customerLedger, customerLedgerByAddress, totalsOf, type LedgerRow } from '../money/customer-ledger'
import { isAsked } from '../people/customers'

interface Account { parties: Row[], ledger: LedgerRow[] }

const accountOf = (customer: Customer, ledger: LedgerRow[]): Account => ({ parties: customer.addresses.map((address) => customerOf(customer, address)), ledger })

/** An account for each address to which something was sold, also when the record no longer has it */
const accountsByAddress = (customer: Customer, ledger: LedgerRow[]): Account[] => groupBy(ledger, ({ shdz }) => shdz).map((rows) => {
  const { shdz } = rows[0]
  const address = customer.addresses.find((one) => one.shdz === shdz)
  return { parties: [{ ...customerOf(customer, address), shdz }], ledger: rows }
})

/** The balances of customers, by what moved them in the days that were asked for */
function balances(call: Call) {
  const { body, company, session } = call
  const { rqc, rqd, qfdz, khbm } = body
  // Whoever may open the record of a customer may see what they owe.
  if (!khbm) session.need('upms:customerBalance:read')
  const moved = (qfdz ? customerLedgerByAddress : customerLedger)(company).filter(({ day }) => within(day, rqc, rqd))
  const ledgers = groupsBy(moved, (row) => row.khbm)
  const accounts = company.customers.flatMap((customer) => {
    const ledger = ledgers.get(customer.khbm) ?? []
    return qfdz ? accountsByAddress(customer, ledger) : [accountOf(customer, ledger)]
  })
  const rows = accounts.flatMap(({ parties, ledger }) => {
    const party = parties.find(isAsked(body))
    if (!party || ((rqc || rqd) && !ledger.length)) return []
    const [skje = 0, dhje = 0, thje = 0, cxje = 0] = totalsOf(ledger)
    return [{ ...pick(party, ['khbm', 'khmc', 'lxr', 'lxdh', 'shdz']), ye: balanceOf(ledger), skje, dhje, thje, cxje }]
  })
  return pageWith(rows, body, { ye: sumOf(rows, ({ ye }) => ye) })
}

/** Where the amount of a document stands, by the kind of the ledger; what was paid in advance has a field of its own. */
const amountFields: Record<number, string> = { 1: 'je', 2: 'dhje', 3: 'je', 4: 'cxje' }
const amountField = ({ bill }: LedgerRow, type: number) => type === 1 && bill?.kind !== 'receivables' ? 'ysje' : amountFields[type]

/** The documents behind one of the four amounts of a customer, the latest first */
function documents({ body, company }: Call) {
  const { khbm, shdz, rqc, rqd } = body
  const type = Number(body.type)
  const customer = company.customers.find((one) => one.khbm === khbm)
  const rows = (shdz ? customerLedgerByAddress : customerLedger)(company)
    .filter((row) => row.khbm === khbm && (!shdz || row.shdz === shdz) && within(row.day, rqc, rqd) && amountsOf(row)[type - 1])
  return page(rows.toReversed().map((row) => ({
    // Write-offs name no customer in their header.
    ...pick(row.bill?.header.khbm ? row.bill.header : customerOf(customer!), customerFacts),
    djlx: row.djlx, xtdh: row.number, kdrq: row.day || row.noted || '', [amountField(row, type)]: amountsOf(row)[type - 1],
  })), body)
}

export default {
  clientrecord_balance: { right: ['upms:customerBalance:read', 'upms:customer:read'], run: balances },
  clientrecord_balance_detail: { right: ['upms:customerBalance:read', 'upms:distributorBalance:read', 'upms:customer:read'], run: documents },
} satisfies Module
