import { toggle } from '@/components/filters/declare'
import type { OfferedStock } from '@/shared/endpoints/distributor-reports'
import { unchosen } from '@/shared/input'
import { numberOf } from '@/shared/numbers'
import { session } from '@/core/session'
import { goodsFilters, locationFilter, StockReport, type Figure } from '@/families/report/report'

/** 查库存: what a distributor can order from the dealer's stock */
export default class CheckInventory extends StockReport<OfferedStock> {
  endpoint = 'check_inventory' as const
  name = '查库存'
  hint = '搜索商品编码、助记码、商品名称、品牌'
  reloadsOnChoice = true
  /** The location chooser writes here. */
  shopinfo = { cwid: '' as string | number, cwmc: unchosen }
  filters = [locationFilter(this.warehouse, this.shopinfo), ...goodsFilters(this.shoop), toggle('显示0库存', 'glkc')]

  /** Some distributors may only know what they can order. */
  showInventory = Boolean(session()?.distributorInventory)

  figures({ sskc, ylsl, ksjs }: OfferedStock): Figure[] {
    return [
      ...this.showInventory ? [{ label: '实时库存', value: sskc }, { label: '预留数量', value: ylsl }] : [],
      { label: '可售数量', value: ksjs, tone: numberOf(ksjs) > 0 ? 'good' : 'bad' },
    ]
  }
}
