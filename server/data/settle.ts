import { formatNum } from '../../src/core/numbers'
import type { Row } from '../core/bill-store'
import type { Account, Company } from '../core/company'

/** Moves the money of a bill through one account. */
export const settle = ({ newId }: Pick<Company, 'newId'>, { zhbm, zhmc }: Account, amount: number): { settlement: Row[], jszh: string } => ({
  settlement: [{ rowno: 1, settDetid: newId(), settId: newId(), zhbh: zhbm, zhmc, jsje: amount, sxf: '' }],
  jszh: `${zhmc}:${formatNum(amount)};`,
})
