import { clean, numberOf, sumOf } from '../../src/shared/numbers'
import type { Call } from '../calls/call'
import { idOf, linesOf, nameOf, type Bill, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import type { StockPlace } from '../company/records'
import { keyOf, newPlace, placesOf } from './places'
import { Refusal } from '../calls/reply'
import { groupBy, pick } from '../calls/select'
import { bringsIn, drawnFrom, keptGoods, movementsOf, orderLinks, stockFor } from './stock'

/** Refuses lines of what lies in no warehouse, such as services. */
export function mustBeKept(company: Company, lines: Row[] = []) {
  const kept = keptGoods(company)
  const line = lines.find(({ spbm }) => !kept.has(spbm))
  if (line) throw new Refusal(`${line.spmc}不计库存，请删除此明细！`)
}

/** Goods of a line that came to a place, or left it when `sl` is below 0. A later note has a higher id. */
export const noteOf = ({ newId }: Company, line: Row, place: StockPlace, sl: number): Row =>
  ({ id: newId(), mxid: idOf(line), ...pick(line, ['spbm', 'spmc', 'dw', ...orderLinks]), ...pick(place, ['spdj', 'pc', 'ckbm', 'ckmc', 'cwmc']), sl })

/** A bill for which goods are set aside, as people know it */
export const holderName = (bill: Bill) => `${nameOf(bill)}（${bill.header.khmc}）`
const namesOf = (holders: Bill[]) => holders.map(holderName).join('、')

/** Is told how much is gone of what others have had set aside. A bill that can't tell them may not take it. */
export type Tell = (line: Row, quantity: number, holders: Bill[]) => void

/** Takes the goods of each line from the places that fit it, and notes where they lay. Too little of anything refuses all. */
export function take(company: Company, lines: Row[], tell?: Tell): Row[][] {
  const { levels, holdersAt } = stockFor(company, lines)
  const drawn = drawnFrom(levels, lines).map((parts, index) => ({ line: lines[index], parts }))
  for (const { line, parts } of drawn) {
    const lacking = parts.filter(([place]) => !place || (place.isHeld && !tell))
    if (!lacking.length) continue
    const holders = holdersAt(lacking.flatMap(([place]) => place ?? []))
    throw new Refusal(`${line.spmc}的库存不足，还差${sumOf(lacking, ([, part]) => part)}${line.dw ?? ''}${holders.length ? `，${namesOf(holders)}已占货` : ''}！`)
  }
  return drawn.map(({ line, parts }) => parts.map(([place, part]) => {
    if (place!.isHeld) tell!(line, part, holdersAt([place!]))
    return noteOf(company, line, place!, -part)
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

/** What was moved, with the place `to` which it would go back: the note of an arrival follows that of what has left for it. */
const wayBack = (notes: Row[]) => notes.map((note, index) => {
  const left = notes[index - 1]
  return note.sl > 0 && left?.sl === -note.sl && left.mxid === note.mxid ? { ...note, to: pick(left, ['ckbm', 'cwmc']) } : note
})

/** Undoes what a bill has moved, unless others have used the goods since, or had them set aside where they are. */
export function undoMoves(bill: Bill, { company }: Pick<Call, 'company'>, tell?: Tell) {
  const [kept, placeOf] = [keptGoods(company), placesOf(company)]
  const moved = movementsOf(bill).filter(({ line }) => kept.has(line.spbm)).map(({ line, quantity }) => ({ line, quantity, place: placeOf(line) }))
  const { levels, holdersAt } = stockFor(company, wayBack(moved.map(({ line }) => line)))
  const lying = new Map(levels.map((level) => [keyOf(level), level]))
  for (const entries of groupBy(moved, ({ place }) => place)) {
    const [{ line, place }] = entries
    const came = sumOf(entries, ({ quantity }) => quantity)
    const { balance, occupied } = lying.get(keyOf(place))!
    if (came > 0 && came > balance) throw new Refusal(`${line.spmc}已不在${place.ckmc}，不能回退！`)
    const held = clean(came - Math.max(0, balance - occupied))
    if (came <= 0 || held <= 0) continue
    const holders = holdersAt([place])
    if (!tell) throw new Refusal(`${line.spmc}已由${namesOf(holders)}占货，不能回退！`)
    tell(line, held, holders)
  }
  bill.moved = undefined
}
