import { formatNum } from '../../src/shared/numbers'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import type { Account } from '../company/records'

/** Moves the money of a bill through one account. */
export const settle = ({ newId }: Pick<Company, 'newId'>, { zhbm, zhmc }: Account, amount: number): { settlement: Row[], jszh: string } => ({
  settlement: [{ rowno: 1, settDetid: newId(), settId: newId(), zhbh: zhbm, zhmc, jsje: amount, sxf: '' }],
  jszh: `${zhmc}:${formatNum(amount)};`,
})
