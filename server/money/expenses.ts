import { billKinds } from '../../src/shared/bill-kinds'
import { numberOf } from '../../src/shared/numbers'
import { relatedBills } from '../../src/shared/related-bills'
import type { Bill, Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { fees } from './payables'
import type { Posting } from './postings'
import type { CostCategory } from '../company/records'

/** The bills that name a category, by its class, and the field that does */
const naming = {
  支出类: [['expend', 'zclb'], ['prepaid', 'fymc'], ['cost', 'sqlb'], ['reimburse', 'fylb']],
  收入类: [['income', 'srlb']],
} as const

/** All that names a category: its headers and rows, each with the field */
export const namedBy = ({ bills }: Company, { szlb, mc }: CostCategory): [row: Row, field: string][] =>
  (naming[szlb as keyof typeof naming] ?? []).flatMap(([kind, field]) => bills.of(kind)
    .flatMap(({ header, blocks: { detail = [] } }) => [header, ...detail]).filter((row) => row[field] === mc).map((row): [Row, string] => [row, field]))

/** Whether rows that take over the amounts of other bills are given a category, by its name */
export const isGiven = ({ szlb, mc }: CostCategory) => Object.values(relatedBills).some(({ fixed }) => fixed[szlb === '收入类' ? 'srlb' : 'zclb'] === mc)

/** An amount that was spent or came in beside the trade, by its own day and apportionment: its `party` is the customer with those who serve them */
interface CostPosting extends Omit<Posting, 'kind'> {
  kind: '返点' | '待摊费用' | '其他支出' | '其他收入'
  /** 费用类别 */
  category: string
  /** The row of the bill; `wlbm` and `wlmc` are the firm or the person that the money goes to or comes from. */
  row: Row
}

/** What was a cost already when it was incurred: paying it makes no new one. Fees of stock-ins are in the price of the goods. */
const countedBefore = new Set<unknown>(['待摊费用', ...fees.map(({ fylb }) => fylb)])

/** Everything that effective expenses, incomes and deferred expenses mean for the profit, each amount once */
export function costPostings({ bills, costCategories, customers }: Company): CostPosting[] {
  const categories = new Map(costCategories.map((category) => [`${category.szlb}/${category.mc}`, category]))
  const served = new Map(customers.map((customer) => [customer.khbm, customer]))

  function postings(bill: Bill, kind: CostPosting['kind'], row: Row, szlb: string, name: string): CostPosting[] {
    const { jslr, jrfd } = categories.get(`${szlb}/${name}`) ?? {}
    const amount = numberOf(row.je ?? row.txje)
    const isRebate = jrfd && kind !== '其他收入'
    if (!amount || !(isRebate || jslr) || (row.ydid && countedBefore.has(row.fylb))) return []
    const { khbm, khmc, shdz, ftpp: ppmc, ftbm: xsbm, ftbmId: xsbmId, ftywy: ywy, ywygh, ftdgy: dgy, dgygh } = row
    const { xsqd, khdj } = served.get(khbm) ?? {}
    return [{
      kind: isRebate ? '返点' : kind, day: row.ftrq || row.dtrq || bill.header.kdrq, amount, performance: amount, category: name, bill, row,
      djlx: billKinds[bill.kind].name, party: { khbm, khmc, shdz, xsqd, khdj, ppmc, xsbm, xsbmId, ywy, ywygh, dgy, dgygh },
    }]
  }

  const rowsOf = ({ blocks }: Bill) => blocks.detail ?? []
  return [
    ...bills.effective('expend').flatMap((bill) => rowsOf(bill).flatMap((row) => postings(bill, '其他支出', row, '支出类', row.zclb))),
    ...bills.effective('prepaid').flatMap((bill) => rowsOf(bill).flatMap((row) => postings(bill, '待摊费用', row, '支出类', bill.header.fymc))),
    ...bills.effective('income').flatMap((bill) => rowsOf(bill).flatMap((row) => postings(bill, '其他收入', row, '收入类', row.srlb))),
  ]
}
