import { numberOf } from '../../src/shared/numbers'
import type { Bill } from '../company/bill-store'
import type { Company } from '../company/company'
import { usedBy, type Used } from './receivables'

/**
 * Expenses, other incomes and deferred expenses take over amounts of other documents; their rows lie in `detail`. An amount
 * is known by what it is (`fylb`, as 长途运费) and by the document or the line that it stands on (`ydid`). This says how much
 * of it is taken, whichever bills have done so.
 */
export function takenOver(company: Company, except?: Bill): (fylb: unknown, ydid: unknown) => Used {
  const keyOf = (fylb: unknown, ydid: unknown) => `${fylb}/${ydid}`
  const taken = usedBy(company, [{
    by: ['expend', 'income', 'prepaid'], block: 'detail', of: ({ fylb, ydid }) => keyOf(fylb, ydid), amount: ({ je, txje }) => numberOf(je || txje),
  }], except)
  return (fylb, ydid) => taken.get(keyOf(fylb, ydid)) ?? { linked: 0, settled: 0 }
}
