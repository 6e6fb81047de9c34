/*
 * Lists goods with a batch warning and their current stock. The warehouse switch decides whether a
 * row also names its place.
 */
import { brand, category, resetting } from '@/components/filters/declare'
import type { StockedGoods, StockFigures } from '@/shared/endpoints/stock'
import { WarehouseSwitch } from '@/families/report/filters'
import { goodsFilters, placeOf, StockReport, type Figure } from '@/families/report/report'

/** 小色号预警提醒 */
export default class BatchWarning extends StockReport<StockedGoods & StockFigures> {
  endpoint = 'inventory_warning' as const
  name = '小色号预警提醒'
  /**
   * Declared before `filters`, which holds this same switch; `place` reads it too, so filter and
   * rows agree.
   */
  byWarehouse = new WarehouseSwitch()
  tabs = [category(), ...resetting(brand(), this.warehouse)]
  filters = [this.byWarehouse, ...goodsFilters(this.shoop)]

  place({ ckbm, ckmc }: StockedGoods) { return this.byWarehouse.on ? placeOf({ ckbm, ckmc }) : '' }
  figures({ sskc }: StockFigures): Figure[] { return [{ label: '实时库存', value: sskc }] }
}
