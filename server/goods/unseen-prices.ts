import { countjhshoopinfo, rkcountshoopinfo, type GoodsLine } from '../../src/shared/lines'
import { numberOf } from '../../src/shared/numbers'
import { seesCosts } from '../calls/amounts'
import type { Call } from '../calls/call'
import { pick } from '../calls/select'
import { idOf, linesOf, type Row } from '../company/bill-store'
import { costsOf } from './purchasing'

/** What a line of goods costs whose author doesn't see it: as much as before, as in the purchase that it comes from, or what the goods usually do */
function unseenPrices({ company }: Call) {
  const costOf = costsOf(company)
  const bought = new Map(company.bills.of('purchase').flatMap(linesOf).map((line) => [idOf(line), line]))
  return (line: Row, field: string): GoodsLine => {
    const costs = costOf(line)
    return { ...line, ...costs, goods_num: line.sl, [field]: numberOf(line[field]) || numberOf(bought.get(Number(line.cgid))?.dj) || costs.ckjj }
  }
}

/** Prices the goods that somebody takes in by their quantity alone. */
export function priceReceived(call: Call, lines: Row[]) {
  if (seesCosts(call.session)) return
  const priced = unseenPrices(call)
  for (const line of lines) {
    const counted = rkcountshoopinfo(rkcountshoopinfo(priced(line, 'cgdj'), 'cgdj'), 'sl')
    Object.assign(line, pick(counted, ['bzjj', 'ckjj', 'zqje', 'cgdj', 'cgje', 'rkdj', 'rkje']), { zk: counted.jk })
  }
}

/** The same for goods that go back to their supplier */
export function priceReturned(call: Call, lines: Row[]) {
  if (seesCosts(call.session)) return
  const priced = unseenPrices(call)
  for (const line of lines) {
    const { dj: jhdj, ...known } = priced(line, 'dj')
    const counted = countjhshoopinfo({ ...known, jhdj } as GoodsLine, 'sl')
    Object.assign(line, pick(counted, ['bzjj', 'ckjj', 'czdj', 'ckje', 'zqje', 'zqcgje']), { dj: counted.jhdj, je: counted.jhje, zk: counted.jk })
  }
}
