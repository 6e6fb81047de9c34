import type { StockFigures } from '../../src/shared/endpoints/stock'
import { sumOf } from '../../src/shared/numbers'
import type { Call } from '../calls/call'
import { found, goodsTexts, matches } from '../calls/select'
import type { Session } from '../calls/sessions'
import type { Goods, StockPlace } from '../company/records'
import { categoriesWithin } from '../kinds/trees'
import { openToDistributors } from './places'
import { stockLevels, type StockEntry, type StockLevel } from './stock'

/** What a report is asked for; `typed` are the fields that its page lets people type, though others let them choose. */
export type Asked = Pick<Call, 'company' | 'body' | 'session'> & { typed?: readonly string[] }

/** The goods that the usual filters of a stock report let through, by their codes */
export function goodsOf({ company, body, session, typed }: Omit<Asked, 'session'> & { session?: Session }): Map<string, Goods> {
  const { search, splb, ppmc, spbm, spmc, spgg } = body
  const kinds = splb ? categoriesWithin(company, splb) : undefined
  return new Map(company.goods.filter((item) => found(item, search, goodsTexts) && (!kinds || kinds.includes(item.splb))
    && matches(item, { ppmc, spbm, spmc, spgg }, typed) && (item.fxkc || !session?.user.distributor)).map((item) => [item.spbm, item]))
}

/** Whether the usual filters let a place through */
export function placeFilter(call: Asked): (place: StockPlace) => boolean {
  const goods = goodsOf(call)
  const { ckbm, cwmc, spdj, pc } = call.body
  return (place) => goods.has(place.spbm) && matches(place, { ckbm, cwmc, spdj, pc }, call.typed)
}

/** The stock that the user may see and the usual filters let through */
export function levelsOf(call: Asked, entries?: StockEntry[]): StockLevel[] {
  const levels = stockLevels(call.company, entries).filter(placeFilter(call))
  return call.session.user.distributor ? levels.filter(openToDistributors(call.company)) : levels
}

/** The figures of all reports under the names that they have there */
export const figures = {
  cgsl: 'ordered', ztsl: 'coming', sskc: 'balance', ylsl: 'reserved', zhsl: 'occupied', kssl: 'free', zgsl: 'estimated',
} as const satisfies Record<keyof StockFigures, keyof StockLevel>

/** The figures of some places together */
export const figuresOf = (levels: StockLevel[]) =>
  Object.fromEntries(Object.entries(figures).map(([name, figure]) => [name, sumOf(levels, (level) => level[figure])])) as Record<keyof StockFigures, number>
