import { countshoopinfo } from '../../src/shared/lines'
import { clean } from '../../src/shared/numbers'
import { pick } from '../calls/select'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import type { StockPlace } from '../company/records'
import { noteOf } from '../goods/moves'
import { keyOf } from '../goods/places'
import { facts } from '../goods/purchasing'
import { handledBy } from '../company/people'

/** Who works in the warehouse, as bills name them */
export function keeperOf({ staff }: Company) {
  const keeper = staff.find((one) => one.rzbm === '仓储物流部') ?? staff[0]
  return { made: { zbdh: '', ...handledBy(keeper) }, rzbm: keeper.rzbm, rzbmId: keeper.rzbmId }
}

export const placeOf = ({ stock }: Company, line: Row) => stock.find((place) => keyOf(place) === keyOf(line))!

/** Goods of a place as a line of a bill without money */
export function lineOf({ goods, newId }: Company, place: StockPlace, quantity: number, id = 'mxid'): Row {
  const item = goods.find(({ spbm }) => spbm === place.spbm)!
  const { goods_num: sl, jqje: _, jhje: __, ...line } = countshoopinfo(
    { ...pick(item, facts), ...pick(place, ['spdj', 'pc', 'ckbm', 'ckmc', 'cwid', 'cwmc']), ckid: place.warehouseId, goods_num: quantity } as Row, 'sl')
  return { ...line, [id]: newId(), sl, sm: '' }
}

/** Notes that goods have left a place. They lay there in addition when the books began, so that as much as before is left today. */
export function leave(company: Company, line: Row): Row {
  const place = placeOf(company, line)
  place.opening = clean(place.opening + line.sl)
  return noteOf(company, line, place, -line.sl)
}
