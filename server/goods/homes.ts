import type { GoodsRow } from '../../src/shared/endpoints/catalogue'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { bestGrade } from '../company/parameters'
import type { Goods } from '../company/records'
import { defaultWarehouse } from './places'
import { stockLevels } from './stock'
import { groupsBy } from '../calls/select'

/** Which goods of an item are meant */
interface Kind {
  spdj?: string
  pc?: string
  /** Batches that are offered by themselves */
  others?: string[]
}

/** The goods that are meant, and where they lie */
export type Home = Row & Pick<GoodsRow, 'spdj' | 'shhkj'>

/** Where a new line is served from: the place with most of the goods to sell */
export function homesOf(company: Company): (item: Goods, kind?: Kind) => Home {
  const levels = groupsBy(stockLevels(company), ({ spbm }) => spbm)
  const { warehouseId, ckbm, ckmc } = defaultWarehouse(company)
  return ({ spbm }, { spdj = '', pc = '', others = [] } = {}) => {
    const fitting = (levels.get(spbm) ?? []).filter((level) => (!spdj || level.spdj === spdj) && (pc ? level.pc === pc : !others.includes(level.pc)))
    if (!fitting.length) return { spdj: spdj || bestGrade(company), shhkj: pc, ckid: warehouseId, ckbm, ckmc }
    const home = fitting.reduce((most, level) => level.free > most.free ? level : most)
    return { spdj: home.spdj, shhkj: home.pc, ckid: home.warehouseId, ckbm: home.ckbm, ckmc: home.ckmc, cwid: home.cwid, cwmc: home.cwmc }
  }
}
