import { clean, numberOf, sumOf } from '../../src/shared/numbers'
import type { Bill, Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { deliveries, orders as orderKinds, returns } from '../../src/shared/sales'

/** `usedAtDelivery` and `usedByReceipt` is money that was set against goods: it changes no balance. */
const none = { opening: 0, ordered: 0, delivered: 0, returned: 0, paid: 0, writtenOff: 0, usedAtDelivery: 0, usedByReceipt: 0 }

/** A document that moved the account of a customer. */
export interface LedgerRow extends Readonly<typeof none> {
  khbm: string
  shdz: string
  day: string
  /** 单据类型 */
  kind: '期初应收' | '期初预收' | '订货单' | '订货取消单' | '出库单' | '销售退货单' | '预收款单' | '收款单' | '应收冲销单'
  number: string
  /** What was open before the company began to use the system has no bill. */
  bill?: Bill
}

/** All that moved the accounts of the customers, the oldest first; only effective bills do. */
export function customerLedger(company: Company): LedgerRow[] {
  const homeOf = (khbm: string) => company.customers.find((customer) => customer.khbm === khbm)?.addresses[0]?.shdz ?? ''
  const openings = company.openings.map(({ id, khbm, kdrq, djlx, amount }): LedgerRow => ({
    ...none, khbm, shdz: homeOf(khbm), day: kdrq, kind: djlx, number: `QC${id}`, opening: djlx === '期初预收' ? amount : -amount,
  }))
  // A receipt for all addresses of a customer names none.
  // There are thousands of rows, and spreading into a new object takes five times as long.
  const row = (kind: LedgerRow['kind'], bill: Bill, amounts: Partial<typeof none>, { khbm, shdz }: Row = bill.header): LedgerRow => (
    Object.assign({ khbm, shdz: shdz || homeOf(khbm), day: bill.header.kdrq, kind, number: bill.header.xtdh, bill }, none, amounts))
  const rows = (kind: LedgerRow['kind'], bills: Bill[], amounts: (bill: Bill) => Partial<typeof none>) => bills.map((bill) => row(kind, bill, amounts(bill)))
  const orders = company.bills.effective(...orderKinds)

  return [
    ...openings,
    ...rows('订货单', orders, ({ header }) => ({ ordered: numberOf(header.zje), paid: numberOf(header.ysje) })),
    ...rows('订货取消单', orders.filter(({ header }) => header.qxje), ({ header }) => ({ ordered: -header.qxje }))
      .map((cancelled) => ({ ...cancelled, day: cancelled.bill!.blocks.cancel?.at(-1)?.qxrq ?? cancelled.day })),
    ...rows('出库单', company.bills.effective(...deliveries), ({ header, blocks }) => ({ delivered: numberOf(header.zje), usedAtDelivery: sumOf(blocks.verifys ?? [], ({ bchxje }) => bchxje) })),
    ...rows('销售退货单', company.bills.effective(...returns), ({ header }) => ({ returned: numberOf(header.zje) })),
    ...rows('预收款单', company.bills.effective('advancereceived'), ({ header }) => ({ paid: numberOf(header.ysje) })),
    ...rows('收款单', company.bills.effective('receivables'), ({ header, blocks: { writeoff = [] } }) => (
      { paid: numberOf(header.skje), writtenOff: sumOf(writeoff, ({ cxje }) => cxje), usedByReceipt: sumOf(writeoff, ({ bcskje }) => bcskje) })),
    // A bill of write-offs may hold documents of several customers.
    ...company.bills.effective('charge').flatMap((bill) => (bill.blocks.writeoff ?? []).map((line) => row('应收冲销单', bill, { writtenOff: numberOf(line.cxje) }, line))),
  ].toSorted((a, b) => a.day.localeCompare(b.day))
}

type Part = Pick<LedgerRow, 'paid' | 'writtenOff' | 'usedByReceipt'>
const nowhere: Part = { paid: 0, writtenOff: 0, usedByReceipt: 0 }

/**
 * The same with each amount at the address that it is about: what was paid counts where the goods were delivered, and an
 * advance where it was given, less what of it has paid for goods elsewhere.
 */
export function customerLedgerByAddress(company: Company): LedgerRow[] {
  const { bills } = company
  const places = new Map<unknown, string>([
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
    const { bill, shdz: home, kind } = row
    if (!bill || !(kind === '收款单' || (kind === '出库单' && bill.blocks.verifys?.length))) return [row]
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
