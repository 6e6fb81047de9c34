import { numberOf, sumOf } from '../../src/shared/numbers'
import type { Call } from '../calls/call'
import { idOf, linesOf, type Bill, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import type { StockPlace } from '../company/records'
import { keyOf, newPlace, placesOf } from './places'
import { Refusal } from '../calls/reply'
import { groupBy, pick } from '../calls/select'
import { bringsIn, drawnBy, keptGoods, movementsOf, stockLevels } from './stock'

/** Refuses lines of what lies in no warehouse, such as services. */
export function mustBeKept(company: Company, lines: Row[] = []) {
  const kept = keptGoods(company)
  const line = lines.find(({ spbm }) => !kept.has(spbm))
  if (line) throw new Refusal(`${line.spmc}不计库存，请删除此明细！`)
}

/** Goods of a line that came to a place, or left it when `sl` is below 0. A later note has a higher id. */
export const noteOf = ({ newId }: Company, line: Row, place: StockPlace, sl: number): Row =>
  ({ id: newId(), mxid: idOf(line), ...pick(line, ['spbm', 'spmc', 'dw']), ...pick(place, ['spdj', 'pc', 'ckbm', 'ckmc', 'cwmc']), sl })

/** Takes the goods of each line from the places that fit it, and notes where they lay. Too little of anything refuses all. */
export function take(company: Company, lines: Row[]): Row[][] {
  const drawn = drawnBy(company, lines)
  return lines.map((line, index) => drawn[index]!.map(([place, part]) => {
    if (!place) throw new Refusal(`${line.spmc}的库存不足，还差${part}${line.dw ?? ''}！`)
    return noteOf(company, line, place, -part)
  }))
}

/** Puts goods that were taken elsewhere beside others of their batch, unless a place is named. Somewhere new, the batch keeps its cost and its age. */
export function put(company: Company, taken: Row, { ckbm, cwmc }: Row): Row {
  const from = company.stock.find((place) => keyOf(place) === keyOf(taken))!
  const to = { ...from, ckbm, cwmc }
  const there = company.stock.find((place) => keyOf({ ...to, cwmc: cwmc || place.cwmc }) === keyOf(place))
  return noteOf(company, taken, there ?? newPlace(company, to, pick(from, ['cbdj', 'rkrq'])), -taken.sl)
}

/** Notes where the goods of a bill go to, or come from, as it takes effect. Nothing leaves that isn't there. */
export function move(bill: Bill, { company }: Pick<Call, 'company'>) {
  const kept = keptGoods(company)
  const lines = linesOf(bill).filter(({ spbm }) => kept.has(spbm))
  const placeOf = placesOf(company)
  bill.moved = bringsIn(bill) ? lines.map((line) => noteOf(company, line, placeOf(line), numberOf(line.sl))) : take(company, lines).flat()
}

/** Undoes what a bill has moved, unless others have used the goods since. */
export function undoMoves(bill: Bill, { company }: Pick<Call, 'company'>) {
  const balances = new Map(stockLevels(company).map((level) => [keyOf(level), level.balance]))
  const [kept, placeOf] = [keptGoods(company), placesOf(company)]
  const moved = movementsOf(bill).filter(({ line }) => kept.has(line.spbm)).map(({ line, quantity }) => ({ line, quantity, place: placeOf(line) }))
  for (const entries of groupBy(moved, ({ place }) => place)) {
    const [{ line, place }] = entries as [typeof moved[number]]
    const came = sumOf(entries, ({ quantity }) => quantity)
    if (came > 0 && came > balances.get(keyOf(place))!) throw new Refusal(`${line.spmc}已不在${place.ckmc}，不能回退！`)
  }
  bill.moved = undefined
}
