import { numberOf, sumOf } from '../../src/core/numbers'
import type { Bill, Row } from '../core/bill-store'
import type { Company } from '../core/company'
import { deliveries, orders as orderKinds, returns } from '../core/sales'

const none = { opening: 0, ordered: 0, delivered: 0, returned: 0, paid: 0, writtenOff: 0 }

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
    ...rows('出库单', company.bills.effective(...deliveries), ({ header }) => ({ delivered: numberOf(header.zje) })),
    ...rows('销售退货单', company.bills.effective(...returns), ({ header }) => ({ returned: numberOf(header.zje) })),
    ...rows('预收款单', company.bills.effective('advancereceived'), ({ header }) => ({ paid: numberOf(header.ysje) })),
    ...rows('收款单', company.bills.effective('receivables'), ({ header, blocks }) => ({ paid: numberOf(header.skje), writtenOff: sumOf(blocks.writeoff ?? [], ({ cxje }) => cxje) })),
    // A bill of write-offs may hold documents of several customers.
    ...company.bills.effective('charge').flatMap((bill) => (bill.blocks.writeoff ?? []).map((line) => row('应收冲销单', bill, { writtenOff: numberOf(line.cxje) }, line))),
  ].toSorted((a, b) => a.day.localeCompare(b.day))
}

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
