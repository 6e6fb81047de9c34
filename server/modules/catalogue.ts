import { rounded } from '../../src/core/numbers'
import { goodsReaders, readersOf } from '../core/access'
import { emptied, isOrderMoney, seesOrderMoney } from '../core/amounts'
import type { Body, Call, Module } from '../core/backend'
import type { Row } from '../core/bill-store'
import type { Company, Goods } from '../core/company'
import { defaultWarehouse, openToDistributors } from '../core/places'
import { isSuppliedBy } from '../core/purchasing'
import { departmentsFor, distributorPrices, isFor, placeRate, rates } from '../core/prices'
import { found, isTrue, matches, page, pageInside } from '../core/select'
import { stockLevels, type StockLevel } from '../core/stock'
import { attributeOf, mnemonicOf } from '../data/catalogue'
import { packagesOf } from '../data/packages'
import { goodsOf } from './stock'

/** Where a new line is served from: the place with most of the goods to sell */
export function homesOf(company: Company): (item: Goods) => Row {
  const homes = new Map<string, StockLevel>()
  for (const level of stockLevels(company)) if (level.free > (homes.get(level.spbm)?.free ?? -Infinity)) homes.set(level.spbm, level)
  const { warehouseId, ckbm, ckmc } = defaultWarehouse(company)
  return ({ spbm }) => {
    const home = homes.get(spbm)
    if (!home) return { spdj: '优等品', shhkj: '', ckid: warehouseId, ckbm, ckmc }
    return { spdj: home.spdj, shhkj: home.pc, ckid: home.warehouseId, ckbm: home.ckbm, ckmc: home.ckmc, cwid: home.cwid, cwmc: home.cwmc }
  }
}

/** Distributors buy for themselves, whomever they name. */
const buyerOf = ({ body, company, session }: Call) => session.user.distributor ?? company.customers.find(({ khbm }) => khbm === body.khbm)

/** The share of the standard price that the customer of the bill pays */
function rateOf(call: Call): number {
  const { body, session } = call
  const customer = buyerOf(call)
  const grade = session.user.distributor || !body.khdj ? customer?.khdj : body.khdj
  return (rates[grade ?? ''] ?? 1) * placeRate(body.fhdd)
}

const priced = (item: Goods, call: Call): Row => ({
  ...item, ckjj: item.bzjj, czdj: 0, imgurl: '/api/files/', ybzdj: item.bzdj, bzdj: rounded(item.bzdj * rateOf(call), 2),
})

function goodsRows(call: Call): Row[] {
  const { body, company } = call
  const isSupplied = isSuppliedBy(company, body.gysbm)
  return [...goodsOf({ company, body: { ...body, search: '' } }).values()]
    .filter((item) => isSupplied(item) && (!isTrue(body.qy) || item.qy) && (!isTrue(body.xnsp) || item.xnsp))
    .map((item): Row => ({ ...item, zjm: mnemonicOf(item), spsx: attributeOf(item), bz: '' }))
    .filter((row) => found(row, body.search, ['spbm', 'spmc', 'zjm', 'tm', 'spgg']) && matches(row, { zjm: body.zjm, spsx: body.spsx, dw: body.dw, bz: body.bz }))
}

const orders: [field: 'kskc' | 'sskc', direction: 1 | -1][] = [['kskc', 1], ['kskc', -1], ['sskc', 1], ['sskc', -1]]

/** The stock of one goods item, by batch and place */
function batches({ body, company, session }: Call): Row[] {
  const isForDistributor = session.user.distributor || isTrue(body.fxkc)
  const levels = stockLevels(company).filter(isForDistributor ? openToDistributors(company) : () => true)
    .filter((level) => level.spbm === body.spbm && (level.balance || isTrue(body.glkc)) && found(level, body.search, ['spbm', 'pc', 'ckbm', 'ckmc', 'cwmc']))
    .map(({ spbm, spdj, pc, warehouseId, ckbm, ckmc, cwid, cwmc, balance, reserved, occupied, free }) => (
      { spbm, spdj, pc, warehouseId, ckbm, ckmc, cwid, cwmc, sskc: balance, ylsl: reserved, zhsl: occupied, kskc: free }))
  // Some who order for a distributor choose without seeing how much there is.
  if (isForDistributor && session.can('upms:distributionOrder:info')) return levels.map((level) => ({ ...level, sskc: '', ylsl: '', zhsl: '', kskc: '' }))
  const [field, direction] = orders[Number(body.sort) - 1] ?? []
  return field ? levels.toSorted((one, other) => (one[field] - other[field]) * direction!) : levels
}

/** The packages that are on for a customer on the day of a bill, or on that of its advance */
export function packagesFor(company: Company, { kdrq, ysrq, khdj, xsqd, xsbm }: Row) {
  const days = [kdrq, ysrq].filter(Boolean).map((day: string) => new Date(`${day}T12:00`).getTime())
  return packagesOf(company).filter((one) => isFor(one.khdj, khdj) && isFor(one.xsqd, xsqd) && isFor(departmentsFor(company, one.cxbm), xsbm)
    && days.some((day) => day >= one.cxrqc && day <= one.cxrqd + 86_400_000))
}

const packages = ({ body, company }: Call) =>
  packagesFor(company, body).filter((one) => found(one, body.search, ['tcmc', 'bz'])).map(({ lines: _lines, ...one }) => one)

function packageLines({ groupId }: Body, call: Call): Row[] {
  const homeOf = homesOf(call.company)
  return (packagesOf(call.company).find((one) => one.groupId === Number(groupId))?.lines ?? []).map(({ goods, batch, ...line }) => {
    const { goodsId, ybzdj, shhkj, ...fields } = { ...priced(goods, call), ...homeOf(goods) } as Row
    return { ...fields, pc: shhkj, ...batch, ...line, spId: goodsId, bzdj: ybzdj }
  })
}

const packageReaders = readersOf('dinhuo', 'costdinhuo', 'delivery', 'fenxiao/fenxiao_list')

export default {
  goos_list: {
    right: goodsReaders,
    run(call) {
      const { data, total } = page(goodsRows(call), call.body)
      const homeOf = homesOf(call.company)
      const priceOf = distributorPrices(call.company, buyerOf(call), call.body.fhdd)
      // A filter of a report means the goods, whatever their batch.
      const isFilter = Number(call.body.type) === 1
      const rows = (data as Goods[]).map((item) => {
        const home = homeOf(item)
        return { ...priced(item, call), fxdj: priceOf(item, { ...home, pc: home.shhkj }).price, ...isFilter ? { spdj: '', shhkj: '' } : home }
      })
      const showsPrices = !call.session.user.distributor || seesOrderMoney(call.session)
      return { data: showsPrices ? rows : emptied(rows, isOrderMoney), total }
    },
  },
  pc_list: { right: goodsReaders, run: (call) => pageInside(batches(call), call.body) },
  delivery_chooseGroupPrice: { right: packageReaders, run: (call) => page(packages(call), call.body) },
  delivery_chooseGroupDetail: { right: packageReaders, run: (call) => packageLines(call.body, call) },
} satisfies Module
