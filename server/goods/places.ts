import { numberOf } from '../../src/shared/numbers'
import { fits, placing, said } from '../../src/shared/places'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import type { StockPlace } from '../company/records'
import { pricesFor } from '../money/prices'
import { groupsBy } from '../calls/select'

export { fits }

export const keyOf = (row: Row) => `${row.spbm}/${said(row.spdj)}/${said(row.pc)}/${said(row.ckbm)}/${said(row.cwmc)}`

/** Deals with lines in turn, those first that say most about where their goods lie: the others may draw on whatever is left. The results stand in the order of the lines. */
export function namedFirst<T>(lines: Row[], deal: (line: Row) => T): T[] {
  const openness = (line: Row) => placing.filter((field) => !said(line[field])).length
  const results = new Map(lines.toSorted((one, other) => openness(one) - openness(other)).map((line) => [line, deal(line)]))
  return lines.map((line) => results.get(line)!)
}

/** 默认仓库, if the company has named one */
export const namedWarehouse = ({ warehouses }: Pick<Company, 'warehouses'>) => warehouses.find(({ mrck, qy }) => mrck && qy)
/** Where goods come to lie that nobody has named a warehouse for */
export const defaultWarehouse = (company: Pick<Company, 'warehouses'>) => namedWarehouse(company) ?? company.warehouses.at(-1)!

/** 分销商可查: whether distributors may see what lies in a place */
export function openToDistributors({ warehouses }: Company): (place: StockPlace) => boolean {
  const open = new Set(warehouses.filter(({ fxkc }) => fxkc).map(({ ckbm }) => ckbm))
  return ({ ckbm }) => open.has(ckbm)
}

/** How a transfer names its warehouses, and its lines the places in them */
const sides = [['dcbm', 'dcck', 'dccw'], ['drbm', 'drck', 'drcw']] as const

/** Bills and stock keep the names of warehouses and places; those that match follow a new one. */
export function renamePlaces({ bills, stock }: Company, known: Row, names: Row) {
  for (const row of [...stock, ...bills.rows] as Row[])
    if (Object.entries(known).every(([field, value]) => row[field] === value)) Object.assign(row, names)
  for (const { header, blocks } of bills.of('allotment')) for (const [code, name, place] of sides) {
    if (header[code] !== known.ckbm) continue
    if (names.ckmc) header[name] = names.ckmc
    for (const line of blocks.detail ?? []) if (known.cwmc && line[place] === known.cwmc) line[place] = names.cwmc
  }
}

/** A place for goods that come to lie somewhere new; `known` is what their batch brings along. Where nobody knows the named place, they lie in the first one of the warehouse. */
export function newPlace(company: Company, line: Row, known: Partial<Pick<StockPlace, 'cbdj' | 'rkrq'>> = {}): StockPlace {
  const { goodsId, spbm } = company.goods.find((item) => item.spbm === line.spbm)!
  const warehouse = company.warehouses.find(({ ckbm }) => ckbm === line.ckbm) ?? defaultWarehouse(company)
  const { detailsId, cwmc } = warehouse.places.find((one) => one.cwmc === line.cwmc) ?? warehouse.places[0] ?? { detailsId: 0, cwmc: '' }
  const place: StockPlace = {
    goodsId, spbm, spdj: said(line.spdj), pc: said(line.pc), warehouseId: warehouse.warehouseId, ckbm: warehouse.ckbm, ckmc: warehouse.ckmc,
    cwid: detailsId, cwmc, opening: 0, cbdj: numberOf(pricesFor(company).of(line).bzjj), rkrq: '', ...known,
  }
  const there = company.stock.find((one) => keyOf(one) === keyOf(place))
  if (!there) company.stock.push(place)
  return there ?? place
}

/** Finds the place that a line draws on or fills: the one that it names, else the first that fits. Goods that come to lie somewhere new get a place there. */
export function placesOf(company: Company): (line: Row) => StockPlace {
  const named = new Map(company.stock.map((place) => [keyOf(place), place]))
  const byGoods = groupsBy(company.stock, ({ spbm }) => spbm)
  return (line) => {
    const ofGoods = byGoods.get(line.spbm) ?? []
    const known = named.get(keyOf(line)) ?? ofGoods.find((one) => fits(one, line))
    if (known) return known
    const made = newPlace(company, line)
    named.set(keyOf(made), made)
    byGoods.set(made.spbm, [...ofGoods, made])
    return made
  }
}
