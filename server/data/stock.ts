/*
 * Lays out the opening stock places from goods, warehouses and random draws; opening starts at 0
 * for others to fill.
 */
import type { StockPlace, Warehouse } from '../company/records'
import type { PricedGoods } from './goods'
import type { Random } from './random'

/** Two or three batches of each goods item, each in one place. */
export function sampleStock(goods: PricedGoods[], warehouses: Warehouse[], random: Random): StockPlace[] {
  return goods.filter(({ xnsp }) => !xnsp).flatMap((item) => {
    // Goods without bzgg go to the third warehouse, in one place and without a batch number.
    const home = warehouses[item.splb.includes('地板') || item.splb.includes('门') ? 1 : item.bzgg ? 0 : 2]
    // A third batch, if drawn, lies in the fourth warehouse as second grade, whatever the home of
    // the goods.
    return Array.from({ length: item.bzgg ? random.whole(2, 3) : 1 }, (_, index): StockPlace => {
      const { warehouseId, ckbm, ckmc, places } = index === 2 ? warehouses[3] : home
      const { detailsId, cwmc } = random.pick(places)
      const month = random.whole(1, 12)
      return {
        goodsId: item.goodsId, spbm: item.spbm, spdj: index === 2 ? '一等品' : '优等品', warehouseId, ckbm, ckmc, cwid: detailsId, cwmc,
        pc: item.bzgg ? `25${String(month).padStart(2, '0')}${random.pick(['A', 'B', 'C'])}` : '', opening: 0, cbdj: item.bzjj,
        rkrq: `2025-${String(month).padStart(2, '0')}-${String(random.whole(1, 28)).padStart(2, '0')}`,
      }
    })
  })
}
