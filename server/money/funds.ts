import type { BillDirectory } from '../../src/shared/bill-kinds'
import { numberOf, rounded, sumOf } from '../../src/shared/numbers'
import type { Bill } from '../company/bill-store'
import type { Company } from '../company/company'

/** Bills that are settled into an account (1) or out of one (-1) */
const directions: Partial<Record<BillDirectory, 1 | -1>> = {
  dinhuo: 1, costdinhuo: 1, advancereceived: 1, receivables: 1, income: 1, payment: -1, prepayment: -1, expend: -1,
}
export const settledKinds = Object.keys(directions) as BillDirectory[]

/** The money of a bill is what it moves through the accounts, whatever its header was sent with. */
export const moneyOf = ({ blocks: { settlement = [] } }: Pick<Bill, 'blocks'>) => rounded(sumOf(settlement, ({ jsje }) => jsje), 2)

export interface FundMovement {
  bill: Bill
  /** 账户编号 */
  zhbm: string
  /** Above 0 in, below 0 out */
  amount: number
}

/** All that effective bills have moved into and out of the accounts */
export function fundMovements({ bills }: Company): FundMovement[] {
  const settled = settledKinds.flatMap((kind) => bills.effective(kind).flatMap((bill) =>
    (bill.blocks.settlement ?? []).map(({ zhbh, jsje }) => ({ bill, zhbm: zhbh, amount: directions[kind]! * numberOf(jsje) }))))
  const transferred = bills.effective('allocation').flatMap((bill) => {
    const { dcbh, drbh, doje } = bill.header
    return [{ bill, zhbm: dcbh, amount: -numberOf(doje) }, { bill, zhbm: drbh, amount: numberOf(doje) }]
  })
  return [...settled, ...transferred].filter(({ amount }) => amount)
}
