import { numberOf, sumOf } from '../../src/core/numbers'
import type { Bill, Row } from '../core/bill-store'
import type { Company } from './company'

const none = { opening: 0, ordered: 0, delivered: 0, returned: 0, paid: 0, writtenOff: 0 }

/** A document that moved the account of a distributor. */
export interface LedgerRow extends Readonly<typeof none> {
  day: string
  /** 单据类型 */
  kind: '期初应收' | '期初预收' | '订货单' | '订货取消单' | '出库单' | '销售退货单' | '预收款单' | '收款单' | '应收冲销单'
  number: string
  /** What was open before the company began to use the system has no bill. */
  bill?: Bill
}

/** All that moved the account of a customer, the oldest first; only effective bills do. */
export function distributorLedger(company: Company, khbm: string): LedgerRow[] {
  const openings = company.openings.filter((opening) => opening.khbm === khbm).map(({ id, kdrq, djlx, amount }): LedgerRow => ({
    ...none, day: kdrq, kind: djlx, number: `QC${id}`, opening: djlx === '期初预收' ? amount : -amount,
  }))
  const effective = (kind: Bill['kind']) => company.bills.of(kind).filter(({ header }) => header.lczt === '生效')
  const rows = (kind: LedgerRow['kind'], bills: Bill[], amounts: (bill: Bill) => Partial<typeof none>) =>
    bills.map((bill): LedgerRow => ({ ...none, day: bill.header.kdrq, kind, number: bill.header.xtdh, bill, ...amounts(bill) }))
  const own = (kind: Bill['kind']) => effective(kind).filter(({ header }) => header.khbm === khbm)
  const orders = [...own('dinhuo'), ...own('costdinhuo')]
  const writtenOff = (lines: Row[] = []) => sumOf(lines, ({ cxje }) => cxje)
  // A bill of write-offs may hold documents of several customers.
  const offsets = (bill: Bill) => bill.blocks.writeoff?.filter((line) => line.khbm === khbm) ?? []

  return [
    ...openings,
    ...rows('订货单', orders, ({ header }) => ({ ordered: numberOf(header.zje), paid: numberOf(header.ysje) })),
    ...rows('订货取消单', orders.filter(({ header }) => header.qxje), ({ header }) => ({ ordered: -header.qxje }))
      .map((row) => ({ ...row, day: row.bill!.blocks.cancel?.at(-1)?.qxrq ?? row.day })),
    ...rows('出库单', own('delivery'), ({ header }) => ({ delivered: numberOf(header.zje) })),
    ...rows('销售退货单', own('returndetail'), ({ header }) => ({ returned: numberOf(header.zje) })),
    ...rows('预收款单', own('advancereceived'), ({ header }) => ({ paid: numberOf(header.ysje) })),
    ...rows('收款单', own('receivables'), ({ header, blocks }) => ({ paid: numberOf(header.skje), writtenOff: writtenOff(blocks.writeoff) })),
    ...rows('应收冲销单', effective('charge').filter((bill) => offsets(bill).length), (bill) => ({ writtenOff: writtenOff(offsets(bill)) })),
  ].toSorted((a, b) => a.day.localeCompare(b.day))
}

/** What the distributor has left to spend, or owes when it is below 0; counted by what was ordered or by what was delivered. */
export const balanceOf = (rows: LedgerRow[], basis: 'ordered' | 'delivered' = 'ordered') =>
  sumOf(rows, (row) => row.opening + row.paid + row.returned + row.writtenOff - row[basis])
