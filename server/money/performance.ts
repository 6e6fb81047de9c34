import type { PerformanceRow } from '../../src/shared/endpoints/receivables'
import { clean, inShares, numberOf, sumOf } from '../../src/shared/numbers'
import type { Bill } from '../company/bill-store'

/** Those who sell, as reports tell them apart: a bill counts in full for its 业务员, and in full for its 导购员. */
export const sellers = { ywy: '业务员', dgy: '导购员' } as const
export type Seller = keyof typeof sellers
export const sellerFields = Object.keys(sellers) as Seller[]

/** What stands where a department, a person or a brand should: it can be asked for like any name. */
export const unnamed = '未指定'

/** The people whom a bill names, or that it names nobody */
export const namesOf = (joined: unknown): string[] => {
  const names = String(joined ?? '').split(',').filter((name) => name && name !== '请选择')
  return names.length ? names : [unnamed]
}

/** The money of a bill that is shared */
export const moneyOf = ({ header }: Bill) => numberOf(header.skje ?? header.ysje)

/** The shares on which the people behind a bill have agreed, and the equal ones that they began with */
const agreed = new WeakMap<Bill, { equal: string, rows: PerformanceRow[] }>()

function equalShares(bill: Bill): PerformanceRow[] {
  return sellerFields.flatMap((field) => {
    const people = namesOf(bill.header[field]).filter((name) => name !== unnamed)
    const numbers = String(bill.header[`${field}gh`] ?? '').split(',')
    const [rates, amounts] = [100, moneyOf(bill)].map((whole) => inShares(whole, people.map(() => 1)))
    return people.map((xm, index) => ({
      performanceId: `${bill.id}/${field}/${index}`, orderId: bill.id, lx: sellers[field], xm, gh: numbers[index] ?? '', bl: rates[index], yjje: amounts[index],
    }))
  })
}

/** Everyone has an equal share until someone says otherwise, and again once the money or the people are others. */
export function sharesOf(bill: Bill): PerformanceRow[] {
  const rows = equalShares(bill)
  const known = agreed.get(bill)
  return known?.equal === JSON.stringify(rows) ? known.rows : rows.map((row) => ({ ...row, xgsj: bill.header.xgsj }))
}

export function agreeOn(bill: Bill, rows: PerformanceRow[]) {
  agreed.set(bill, { equal: JSON.stringify(equalShares(bill)), rows })
}

/** What each person has of something */
export type Shares = [name: string, weight: number][]

/** How the money of a bill is shared where its people have agreed on that; what they have left over is nobody's. */
export function agreedShares(bill: Bill): Record<Seller, Shares> | undefined {
  if (!agreed.has(bill)) return
  const rows = sharesOf(bill)
  const [ywy, dgy] = sellerFields.map((field): Shares => {
    const own = rows.filter(({ lx }) => lx === sellers[field])
    return [...own.map(({ xm, yjje }): Shares[number] => [xm, numberOf(yjje)]), [unnamed, clean(moneyOf(bill) - sumOf(own, ({ yjje }) => yjje))]]
  })
  return { ywy, dgy }
}
