import { clean, numberOf, sumOf } from '../../src/shared/numbers'
import type { Call } from '../calls/call'
import type { Bill, Row } from '../company/bill-store'
import type { Company } from '../company/company'
import type { StockPlace } from '../company/records'
import { fits, keyOf, newPlace } from './places'
import { Refusal } from '../calls/reply'
import { groupBy, pick } from '../calls/select'
import { stockLevels } from './stock'

/** Refuses lines of what lies in no warehouse, such as services. */
export function mustBeKept({ goods }: Company, lines: Row[] = []) {
  const kept = new Set(goods.filter(({ xnsp }) => !xnsp).map(({ spbm }) => spbm))
  const line = lines.find(({ spbm }) => !kept.has(spbm))
  if (line) throw new Refusal(`${line.spmc}不计库存，请删除此明细！`)
}

/** Goods that came to a place, or left it when `sl` is below 0. A later note has a higher id. */
export const noteOf = ({ newId }: Company, line: Row, place: StockPlace, sl: number): Row =>
  ({ id: newId(), ...pick(line, ['spbm', 'spmc', 'dw']), ...pick(place, ['spdj', 'pc', 'ckbm', 'ckmc', 'cwmc']), sl })

/** Takes the goods of each line from the places that fit it, in turn, and notes where they lay. Too little of anything refuses all. */
export function take(company: Company, lines: Row[]): Row[][] {
  const levels = stockLevels(company)
  return lines.map((line) => {
    let missing = numberOf(line.sl)
    const notes: Row[] = []
    for (const level of levels.filter((one) => one.balance > 0 && fits(one, line))) {
      const part = Math.min(missing, level.balance)
      if (!part) break
      level.balance = clean(level.balance - part)
      missing = clean(missing - part)
      notes.push(noteOf(company, line, level, -part))
    }
    if (missing) throw new Refusal(`${line.spmc}的库存不足，还差${missing}${line.dw ?? ''}！`)
    return notes
  })
}

/** Puts goods that were taken elsewhere beside others of their batch, unless a place is named. Somewhere new, the batch keeps its cost and its age. */
export function put(company: Company, taken: Row, { ckbm, cwmc }: Row): Row {
  const from = company.stock.find((place) => keyOf(place) === keyOf(taken))!
  const to = { ...from, ckbm, cwmc }
  const there = company.stock.find((place) => keyOf({ ...to, cwmc: cwmc || place.cwmc }) === keyOf(place))
  return noteOf(company, taken, there ?? newPlace(company, to, pick(from, ['cbdj', 'rkrq'])), -taken.sl)
}

/** Undoes what a bill has moved, unless others have used the goods since. */
export function undoMoves(bill: Bill, { company }: Pick<Call, 'company'>) {
  const balances = new Map(stockLevels(company).map((level) => [keyOf(level), level.balance]))
  for (const notes of groupBy(bill.moved ?? [], keyOf)) {
    const [{ spmc, ckmc }] = notes as [Row]
    const came = sumOf(notes, ({ sl }) => sl)
    if (came > 0 && came > balances.get(keyOf(notes[0]!))!) throw new Refusal(`${spmc}已不在${ckmc}，不能回退！`)
  }
  bill.moved = []
}
