import { daysAgo } from '../../src/shared/days'
import { linesOf, type Bill } from '../company/bill-store'
import type { Company } from '../company/company'
import { pricedGoods } from './prices'

/** Goods, their grade, warehouse (by its position) and quantity, and how many days ago they came */
const remnants: [name: string, spdj: string, warehouse: number, opening: number, ago: number][] = [
  ['雪山白', '一等品', 3, 42, 412], ['素水泥', '一等品', 3, 96, 318], ['浅灰布纹', '一等品', 4, 128, 365], ['橡木烟熏', '一等品', 4, 21.888, 286],
  ['月光石', '一等品', 4, 10, 247], ['瓷砖胶', '优等品', 3, 26, 352], ['环氧彩砂 月光银', '优等品', 3, 14, 561], ['美缝剂 亮白', '优等品', 4, 60, 528],
]

/** What is left of old batches and lies in the shops. One customer has found the right thing among it. */
export function sampleRemnants(company: Company, open: Bill[]) {
  const { stock, warehouses } = company
  const goods = pricedGoods(company)
  for (const [name, spdj, warehouse, opening, ago] of remnants) {
    const { goodsId, spbm, bzjj } = goods.find(({ spmc }) => spmc === name)!
    const { warehouseId, ckbm, ckmc, places } = warehouses[warehouse]
    const { detailsId: cwid, cwmc } = places[2]
    const rkrq = daysAgo(ago)
    const pc = `${rkrq.slice(2, 4)}${rkrq.slice(5, 7)}K`
    stock.push({ goodsId, spbm, spdj, pc, warehouseId, ckbm, ckmc, cwid, cwmc, opening, cbdj: bzjj, rkrq })
  }
  const { spbm } = goods.find(({ spmc }) => spmc === '浅灰布纹')!
  const { spdj, pc, warehouseId, ckbm, ckmc, cwid, cwmc } = stock.findLast((place) => place.spbm === spbm)!
  const line = open.filter(({ header }) => !header.zhzt).flatMap(linesOf).find((one) => one.spbm === spbm)
  if (line) Object.assign(line, { spdj, pc, ckid: warehouseId, ckbm, ckmc, cwid, cwmc })
}
