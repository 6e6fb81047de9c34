import { billKinds, cancellationOf } from '../../src/shared/bill-kinds'
import { clean, numberOf, sumOf } from '../../src/shared/numbers'
import type { Bill, Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { deliveries, orders as orderKinds, returns } from '../../src/shared/sales'
import { orderPostings } from './postings'

/** `usedAtDelivery` and `usedByReceipt` is money that was set against goods: it changes no balance. */
const none = { opening: 0, ordered: 0, delivered: 0, returned: 0, paid: 0, writtenOff: 0, usedAtDelivery: 0, usedByReceipt: 0 }

/** A document that moved the account of a customer. */
export interface LedgerRow extends Readonly<typeof none> {
  khbm: string
  shdz: string
  /** What was open before the company began to use the system is no business of any day. */
  day: string
  /** 单据类型, to be shown: `bill` says what it is. */
  djlx: string
  number: string
  /** Openings have none, but the day on which they were noted. */
  bill?: Bill
  noted?: string
}

/** The first address of a customer: there counts what names none */
function homesOf({ customers }: Company): (khbm: string) => string {
  const homes = new Map(customers.map(({ khbm, addresses }) => [khbm, addresses[0]?.shdz]))
  return (khbm) => homes.get(khbm) ?? ''
}

/** All that moved the accounts of the customers, the oldest first; only effective bills do. */
export function customerLedger(company: Company): LedgerRow[] {
  const homeOf = homesOf(company)
  const openings = company.openings.map(({ id, khbm, kdrq, djlx, amount }): LedgerRow => ({
    ...none, khbm, shdz: homeOf(khbm), day: '', noted: kdrq, djlx, number: `QC${id}`, opening: djlx === '期初预收' ? amount : -amount,
  }))
  // A receipt for all addresses of a customer names none.
  // There are thousands of rows, and spreading into a new object takes five times as long.
  const row = (bill: Bill, amounts: Partial<typeof none>, { khbm, shdz }: Row = bill.header, day = bill.header.kdrq, djlx = billKinds[bill.kind].name): LedgerRow => (
    Object.assign({ khbm, shdz: shdz || homeOf(khbm), day, djlx, number: bill.header.xtdh, bill }, none, amounts))
  const rows = (bills: Bill[], amounts: (bill: Bill) => Partial<typeof none>) => bills.map((bill) => row(bill, amounts(bill)))
  const ordered = orderPostings(company).map(({ bill, day, amount: ordered, cancelled }) => cancelled
    ? row(bill, { ordered }, bill.header, day, cancellationOf(billKinds[bill.kind])) : row(bill, { ordered, paid: numberOf(bill.header.ysje) }))

  return [
    ...openings, ...ordered,
    ...rows(company.bills.effective(...deliveries), ({ header, blocks }) => ({ delivered: numberOf(header.zje), usedAtDelivery: sumOf(blocks.verifys ?? [], ({ bchxje }) => bchxje) })),
    ...rows(company.bills.effective(...returns), ({ header }) => ({ returned: numberOf(header.zje) })),
    ...rows(company.bills.effective('advancereceived'), ({ header }) => ({ paid: numberOf(header.ysje) })),
    ...rows(company.bills.effective('receivables'), ({ header, blocks: { writeoff = [] } }) => (
      { paid: numberOf(header.skje), writtenOff: sumOf(writeoff, ({ cxje }) => cxje), usedByReceipt: sumOf(writeoff, ({ bcskje }) => bcskje) })),
    // A bill of write-offs may hold documents of several customers.
    ...company.bills.effective('charge').flatMap((bill) => (bill.blocks.writeoff ?? []).map((line) => row(bill, { writtenOff: numberOf(line.cxje) }, line))),
  ].toSorted((a, b) => a.day.localeCompare(b.day))
}

type Part = Pick<LedgerRow, 'paid' | 'writtenOff' | 'usedByReceipt'>
const nowhere: Part = { paid: 0, writtenOff: 0, usedByReceipt: 0 }

/**
 * The same with each amount at the address that it is about: what was paid counts where the goods were delivered, and an
 * advance where it was given, less what of it has paid for goods elsewhere.
 */
export function customerLedgerByAddress(company: Company): LedgerRow[] {
  const [{ bills }, homeOf] = [company, homesOf(company)]
  const places = new Map<unknown, string>([
    ...company.openings.flatMap(({ id, khbm }): [unknown, string][] => [[String(id), homeOf(khbm)], [`QC${id}`, homeOf(khbm)]]),
    ...bills.effective(...deliveries, ...returns).map(({ id, header }): [unknown, string] => [String(id), header.shdz]),
    ...bills.effective('advancereceived', ...orderKinds).map(({ header }): [unknown, string] => [header.xtdh, header.shdz]),
  ])

  /** What a bill has paid at each address, and taken from the advances of others */
  function parts({ blocks }: Bill, home: string): Map<string, Part> {
    const at = new Map<string, Part>()
    const add = (place: string | undefined, paid: unknown, writtenOff: unknown = 0, usedByReceipt: unknown = 0) => {
      const sum = at.get(place || home) ?? nowhere
      at.set(place || home, {
        paid: clean(sum.paid + numberOf(paid)), writtenOff: clean(sum.writtenOff + numberOf(writtenOff)), usedByReceipt: clean(sum.usedByReceipt + numberOf(usedByReceipt)),
      })
    }
    for (const { ydId, bcskje, cxje } of blocks.writeoff ?? []) add(places.get(String(ydId)), bcskje, cxje, bcskje)
    for (const { ysdh, bchxje } of blocks.prepaid ?? []) add(places.get(ysdh), -numberOf(bchxje))
    for (const { yskdh, bchxje } of blocks.verifys ?? []) {
      add(home, bchxje)
      add(places.get(yskdh), -numberOf(bchxje))
    }
    return at
  }

  return customerLedger(company).flatMap((row) => {
    const { bill, shdz: home } = row
    if (!bill || !(bill.kind === 'receivables' || bill.blocks.verifys?.length)) return [row]
    const at = parts(bill, home)
    const rest = clean(row.paid - sumOf([...at.values()], ({ paid }) => paid))
    const own = at.get(home) ?? nowhere
    at.delete(home)
    const others = [...at].filter(([, amounts]) => amounts.paid || amounts.writtenOff).map(([shdz, amounts]): LedgerRow => ({ ...row, ...none, shdz, ...amounts }))
    return [{ ...row, ...own, paid: clean(own.paid + rest) }, ...others]
  })
}

/** What a document adds to what a customer owes; below 0 it lessens it. */
export const owedBy = ({ opening, delivered, returned, paid, writtenOff }: LedgerRow) => clean(delivered - opening - returned - paid - writtenOff)

/** All that moved the account of one customer */
export const ledgerOf = (company: Company, khbm: string) => customerLedger(company).filter((row) => row.khbm === khbm)

/** What a customer has left to spend, or owes when it is below 0; counted by what was ordered or by what was delivered. */
export const balanceOf = (rows: LedgerRow[], basis: 'ordered' | 'delivered' = 'ordered') =>
  sumOf(rows, (row) => row.opening + row.paid + row.returned + row.writtenOff - row[basis])

/**
 * What a document adds to each of the four amounts that make up a balance: received, ordered, returned and written off.
 * What was open at the beginning had been paid or ordered, too.
 */
export const amountsOf = ({ opening, paid, ordered, returned, writtenOff }: LedgerRow) =>
  [paid + Math.max(0, opening), ordered + Math.max(0, -opening), returned, writtenOff] as const

/** The four amounts of all these documents */
export const totalsOf = (rows: LedgerRow[]) => [0, 1, 2, 3].map((part) => sumOf(rows, (row) => amountsOf(row)[part]))
