import { unchosen } from '../../src/core/input'
import { rounded } from '../../src/core/numbers'
import type { Body, Call, Module } from '../core/backend'
import type { Row } from '../core/bill-store'
import { defaultWarehouse, openToDistributors } from '../core/places'
import { found, isTrue, matches, page, pageInside } from '../core/select'
import { stockLevels, type StockLevel } from '../core/stock'
import { attributeOf, mnemonicOf, usePlaces } from '../data/catalogue'
import type { Company } from '../data/company'
import type { Goods } from '../data/goods'
import { packagesOf } from '../data/packages'
import { allDepartments } from '../data/people'
import { goodsOf } from './stock'

/** What the grades of customers pay of the standard price */
const rates: Record<string, number> = { 会员: 0.95, VIP: 0.92, 分销商: 0.75 }
/** Goods that leave from the factory are 2% cheaper. */
const direct = 0.98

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

/** The share of the standard price that the customer of the bill pays */
function rateOf({ body, company, session }: Call): number {
  const customer = session.user.distributor ?? company.customers.find(({ khbm }) => khbm === body.khbm)
  const grade = session.user.distributor || !body.khdj ? customer?.khdj : body.khdj
  return (rates[grade ?? ''] ?? 1) * (body.fhdd === '厂家直发' ? direct : 1)
}

/** What a distributor pays to the makers is nobody else's business. */
const purchasePrices = ({ bzjj }: Goods, { session }: Call) => session.user.distributor ? { bzjj: undefined } : { bzjj, ckjj: bzjj, czdj: 0 }

/** 分销单价 */
export const distributorPrice = ({ bzdj }: Goods) => rounded(bzdj * rates.分销商!, 2)

const priced = (item: Goods, call: Call): Row => ({
  ...item, ...purchasePrices(item, call), imgurl: '/api/files/', ybzdj: item.bzdj, bzdj: rounded(item.bzdj * rateOf(call), 2), fxdj: distributorPrice(item),
})

/** A maker supplies its own brands, a wholesaler all of them. */
function isSuppliedBy({ suppliers, goods }: Company, gysbm: unknown): (item: Goods) => boolean {
  const name = suppliers.find((supplier) => supplier.gysbm === gysbm)?.gysmc ?? ''
  const isOwn = ({ ppmc }: Goods) => name.startsWith(ppmc.slice(0, 2))
  return goods.some(isOwn) ? isOwn : () => true
}

function goodsRows(call: Call): Row[] {
  const { body, company } = call
  const isSupplied = isSuppliedBy(company, body.gysbm)
  return [...goodsOf({ company, body: { ...body, search: '' } }).values()]
    .filter((item) => isSupplied(item) && (!isTrue(body.qy) || item.qy) && (!isTrue(body.xnsp) || item.xnsp))
    .map((item): Row => ({ ...item, zjm: mnemonicOf(item), spsx: attributeOf(item), bz: '' }))
    .filter((row) => found(row, body.search, ['spbm', 'spmc', 'zjm', 'tm']) && matches(row, { zjm: body.zjm, spsx: body.spsx, dw: body.dw, bz: body.bz }))
}

const orders: [field: 'kskc' | 'sskc', direction: 1 | -1][] = [['kskc', 1], ['kskc', -1], ['sskc', 1], ['sskc', -1]]

/** The stock of one goods item, by batch and place */
function batches({ body, company, session }: Call) {
  const isForDistributor = session.user.distributor || isTrue(body.fxkc)
  const levels = stockLevels(company).filter(isForDistributor ? openToDistributors(company) : () => true)
    .filter((level) => level.spbm === body.spbm && (level.balance || isTrue(body.glkc)) && found(level, body.search, ['spbm', 'pc', 'ckbm', 'ckmc', 'cwmc']))
    .map(({ spbm, spdj, pc, warehouseId, ckbm, ckmc, cwid, cwmc, balance, reserved, occupied, free }) => (
      { spbm, spdj, pc, warehouseId, ckbm, ckmc, cwid, cwmc, sskc: balance, ylsl: reserved, zhsl: occupied, kskc: free }))
  const [field, direction] = orders[Number(body.sort) - 1] ?? []
  return field ? levels.toSorted((one, other) => (one[field] - other[field]) * direction!) : levels
}

/** A package without grades or channels is for all; so is a bill that names none. */
export const isFor = (meant: string, given: unknown) => !meant || !given || given === unchosen || meant.split(',').includes(String(given))

/** What is meant for a department holds for all below it. */
function departmentsFor({ departments }: Company, names: string): string {
  const meant = allDepartments(departments).filter(({ name }) => names.split(',').includes(name))
  return meant.flatMap(allDepartments).map(({ name }) => name).join(',')
}

function packages({ body, company }: Call) {
  const days = [body.kdrq, body.ysrq].filter(Boolean).map((day: string) => new Date(`${day}T12:00`).getTime())
  return packagesOf(company).filter((one) => found(one, body.search, ['tcmc', 'bz']) && isFor(one.khdj, body.khdj) && isFor(one.xsqd, body.xsqd)
    && isFor(departmentsFor(company, one.cxbm), body.xsbm) && days.some((day) => day >= one.cxrqc && day <= one.cxrqd + 86_400_000))
    .map(({ lines: _lines, ...one }) => one)
}

function packageLines({ groupId }: Body, call: Call): Row[] {
  const homeOf = homesOf(call.company)
  return (packagesOf(call.company).find((one) => one.groupId === Number(groupId))?.lines ?? []).map(({ goods, batch, ...line }) => {
    const { goodsId, ybzdj, shhkj, ...fields } = { ...priced(goods, call), ...homeOf(goods) } as Row
    return { ...fields, pc: shhkj, ...batch, ...line, spId: goodsId, bzdj: ybzdj }
  })
}

export default {
  goos_list(call) {
    const { data, total } = page(goodsRows(call), call.body)
    const homeOf = homesOf(call.company)
    // A filter of a report means the goods, whatever their batch.
    const isFilter = Number(call.body.type) === 1
    return { data: (data as Goods[]).map((item) => ({ ...priced(item, call), ...isFilter ? { spdj: '', shhkj: '' } : homeOf(item) })), total }
  },
  pc_list: (call) => pageInside(batches(call), call.body),
  place_list: () => usePlaces,
  delivery_chooseGroupPrice: (call) => page(packages(call), call.body),
  delivery_chooseGroupDetail: (call) => packageLines(call.body, call),
} satisfies Module
