/*
 * Works out what customers owe in two reports, each a list with a detail view. Both lists build on
 * accounts, which pairs each customer asked for, or each of their addresses with `qfdz`, with the
 * ledger rows that moved the account. The reminder sums these to one debt, and its detail shows
 * the open documents; the reconciliation separates what came before the first day from what
 * happened in the days asked for. Figures are worked out on each call and nothing is changed.
 */
import { billKinds } from '../../src/shared/bill-kinds'
import { getNowDay } from '../../src/shared/dates'
import type { DebtRow, ReconciledAccount } from '../../src/shared/endpoints/debts'
import { clean, numberOf, rounded, sumOf } from '../../src/shared/numbers'
import type { CustomerFacts } from '../../src/shared/parties'
import { readersOf } from '../calls/access'
import type { Body, Call, Module } from '../calls/call'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { customerLedger, customerLedgerByAddress, owedBy, type LedgerRow } from '../money/customer-ledger'
import { customerFacts, customerOf } from '../company/customers'
import type { Customer } from '../company/records'
import { advances, receivables } from '../money/receivables'
import { Refusal, Rows } from '../calls/reply'
import { groupBy, groupsBy, isTrue, newestFirst, page, pageWith, pick, within } from '../calls/select'
import { isAsked } from '../people/customers'

function customerNamed({ customers }: Company, khbm: unknown): Customer {
  const customer = customers.find((one) => one.khbm === khbm)
  if (!customer) throw new Refusal('客户不存在！')
  return customer
}

const reminds = readersOf('xhstatement/reminder_receivables')
const reconciles = readersOf('xhstatement/reconciliation')

interface Account { party: CustomerFacts, ledger: LedgerRow[] }

/**
 * Setting `shdz` last keeps the address of the ledger row even when the search finds no such
 * address at the customer.
 */
const partyAt = (customer: Customer, shdz: string) => ({ ...customerOf(customer, customer.addresses.find((address) => address.shdz === shdz)), shdz })

/** The customers that a report asks for with what has moved their accounts; one for each address, if they are kept apart. */
function accounts({ body, company }: Call, isMeant: (account: Account) => boolean = ({ party }) => isAsked(body)(party)): Account[] {
  const byAddress = isTrue(body.qfdz)
  const ledgers = groupsBy((byAddress ? customerLedgerByAddress : customerLedger)(company), ({ khbm }) => khbm)
  return company.customers.flatMap((customer): Account[] => {
    const ledger = ledgers.get(customer.khbm) ?? []
    if (!byAddress) {
      // Each address is tried with the whole ledger, and the first that is meant stands for the
      // customer. Without the slice, a debt of 500 would be listed, and summed, once for each
      // matching address.
      return customer.addresses.map((address) => ({ party: customerOf(customer, address), ledger })).filter(isMeant).slice(0, 1)
    }
    // Only addresses that occur in the ledger appear here, so a customer without movements has no
    // row, whereas the branch above can list them with a debt of 0.
    return groupBy(ledger, ({ shdz }) => shdz).map((rows) => ({ party: partyAt(customer, rows[0].shdz), ledger: rows })).filter(isMeant)
  })
}

const debtOf = (ledger: LedgerRow[]) => sumOf(ledger, owedBy)

const conditions: Record<string, (debt: number) => boolean> = {
  大于0: (debt) => debt > 0, 等于0: (debt) => debt === 0, 小于0: (debt) => debt < 0, 不等于0: (debt) => debt !== 0,
}

/** What customers owe. The first time the company's own way counts: this one keeps addresses apart. */
function reminder(call: Call) {
  const { body } = call
  const fits = conditions[body.glye] ?? (() => true)
  const rows = accounts(call).map(({ party, ledger }) => ({ ...pick(party, customerFacts), qkye: debtOf(ledger) })).filter(({ qkye }) => fits(qkye))
    .toSorted((one, other) => other.qkye - one.qkye)
  return pageWith(rows, body, { zje: sumOf(rows, ({ qkye }) => qkye), dz: false })
}

/** What is open of each document of a customer: what they owe of goods, and below 0 the money that isn't set against any */
function openDocuments(company: Company, { khbm, shdz }: Body): DebtRow[] {
  const isTheirs = (row: Row) => row.khbm === khbm && (!shdz || row.shdz === shdz)
  const customer = customerNamed(company, khbm)
  const home = customer.addresses[0]?.shdz
  // Goods of 1000 with 400 settled leave 600. Advances work the other way round: 300 used of 500
  // gives -200.
  const goods = receivables(company).map((row) => ({ ...row, jyje: clean(row.jsje - row.jsysje) }))
  const money = advances(company).map((row) => ({ ...row, jyje: clean(row.hxje - Number(row.ysje)) }))
  // Write-offs covered by advances don't use up the receipt. With 900 written off, 200 of it from
  // advances, and `skje` at 1000, 300 is still free: 900 - 200 - 1000 = -300.
  const unspent = company.bills.effective('receivables').map(({ header, blocks }) => ({
    ...pick(header, [...customerFacts, 'kdrq', 'xtdh']), shdz: header.shdz || home, djlx: billKinds.receivables.name,
    jyje: clean(sumOf(blocks.writeoff ?? [], ({ bcskje }) => bcskje) - sumOf(blocks.prepaid ?? [], ({ bchxje }) => bchxje) - numberOf(header.skje)),
  }))
  // The three sources cover the whole company, so they are narrowed to the customer here; settled
  // documents drop out with a `jyje` of 0.
  return [...goods, ...money, ...unspent].filter((row) => isTheirs(row) && row.jyje)
    .map((row) => pick(row, [...customerFacts, 'djlx', 'xtdh', 'kdrq', 'jyje']))
}

function reminderDetail({ body, company }: Call) {
  const rows = openDocuments(company, body).toSorted(newestFirst)
  return pageWith(rows, body, { zje: sumOf(rows, ({ jyje }) => jyje) })
}

/** Money that was set against goods in some days: by the deliveries themselves, and by receipts */
const usedFor = (ledger: LedgerRow[]) =>
  ({ ckhx: sumOf(ledger, ({ usedAtDelivery }) => usedAtDelivery), skhx: sumOf(ledger, ({ usedByReceipt }) => usedByReceipt) })

/** The figures of an account, and what moved it in these days */
function reconciled({ party, ledger }: Account, { rqc, rqd }: Body): { row: ReconciledAccount, during: LedgerRow[] } {
  // A movement on `rqc` itself no longer counts as before, so no row falls into both parts.
  const [before, during] = [ledger.filter(({ day }) => day < rqc), ledger.filter(({ day }) => within(day, rqc, rqd))]
  // A positive opening counts as money received, a negative one as debt: -300 adds 300 to what has
  // arisen and nothing here.
  const received = (rows: LedgerRow[]) => sumOf(rows, ({ paid, opening }) => paid + Math.max(0, opening))
  const arisen = (rows: LedgerRow[]) => sumOf(rows, ({ delivered, returned, writtenOff, opening }) => delivered - returned - writtenOff + Math.max(0, -opening))
  const [earlier, now] = [usedFor(before), usedFor(during)]
  const [spent, hxys] = [clean(earlier.ckhx + earlier.skhx), clean(now.ckhx + now.skhx)]
  // Say 500 received, 800 arisen and 400 set off before, then 200 received and 150 set off: `qcys`
  // is 100, `qcysk` 400 and `qcye` 300, then `ysye` 150, `yskye` 250 and `ye` 100. Set-offs lower
  // both sides alike, so they cancel out in the balance.
  const [qcys, qcysk, bqys, bqysk] = [rounded(received(before) - spent, 2), rounded(arisen(before) - spent, 2), received(during), arisen(during)]
  const [ysye, yskye] = [rounded(qcys + bqys - hxys, 2), rounded(qcysk + bqysk - hxys, 2)]
  return { row: { ...pick(party, customerFacts), qcye: rounded(qcysk - qcys, 2), bqys, bqysk, qcys, ...now, ysye, qcysk, hxys, yskye, ye: rounded(yskye - ysye, 2) }, during }
}

function reconciliation(call: Call) {
  const { body } = call
  // The number of a bill leads to its customer.
  const named = call.company.bills.numbered(body.search)?.header.khbm
  // Only the search is emptied for the customer of that bill; the other conditions of the request
  // still apply to them.
  const rows = accounts(call, ({ party }) => isAsked(party.khbm === named ? { ...body, search: '' } : body)(party)).map((account) => reconciled(account, body))
    .filter(({ row, during }) => (isTrue(body.glye) || row.ye) && (!isTrue(body.bqjy) || during.length))
  const { data, total } = page(rows.map(({ row }) => row), body)
  // Sums run over all rows, not just the page.
  const sum = (field: 'qcye' | 'bqys' | 'bqysk' | 'ye') => sumOf(rows, ({ row }) => row[field])
  return new Rows({ rows: data, qcyehj: sum('qcye'), bqyshj: sum('bqys'), bqyskhj: sum('bqysk'), yehj: sum('ye') }, total)
}

/** The opening balance and all that has moved it since; together they make the balance. */
function reconciliationDetail(call: Call) {
  const { body: { khbm, shdz, rqc, rqd = getNowDay() }, company } = call
  const customer = customerNamed(company, khbm)
  const ledger = (shdz ? customerLedgerByAddress(company).filter((row) => row.shdz === shdz) : customerLedger(company)).filter((row) => row.khbm === khbm)
  // The opening row stands even at 0, while movements of 0 are dropped. An opening of 300, a
  // delivery of 500 and 200 received end at 600.
  const opening = { ...pick(customerOf(customer), customerFacts), djlx: '期初余额', xtdh: '', kdrq: rqc, jyje: debtOf(ledger.filter(({ day }) => day < rqc)) }
  const rows = ledger.filter(({ day }) => within(day, rqc, rqd)).map((row) => ({
    ...pick(partyAt(customer, row.shdz), customerFacts), djlx: row.djlx, xtdh: row.number, kdrq: row.day, jyje: owedBy(row),
  })).filter(({ jyje }) => jyje)
  return pageWith([opening, ...rows], call.body, {})
}

export default {
  reminder_list: { right: reminds, run: reminder },
  reminder_detail: { right: reminds, run: reminderDetail },
  reconciliation_list: { right: reconciles, run: reconciliation },
  reconciliation_detail: { right: reconciles, run: reconciliationDetail },
} satisfies Module
