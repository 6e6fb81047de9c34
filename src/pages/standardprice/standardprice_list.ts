/*
 * Lists the standard prices with tabs for category, brand and branch, and filters for the
 * customer, the goods and the remark. A card shows no more than the name of the goods.
 */
import { branch, brand, category, chooser, text } from '@/components/filters/declare'
import type { StandardPriceRow } from '@/shared/endpoints/goods-records'
import { recordKinds } from '@/shared/record-kinds'
import { RecordList } from '@/families/record/record-list'
import { goodsFilters, newShoop } from '@/families/report/report'

/** 标准价格 */
export default class StandardPrices extends RecordList<StandardPriceRow> {
  kind = recordKinds.standardprice
  hint = '搜索商品编码、助记码、商品名称、商品规格'
  /**
   * Has to stand above filters, because the goods filters are built on this same object.
   */
  shoop = newShoop()
  tabs = [category(), brand(), branch('zxjg')]
  filters = [chooser('执行客户', 'khbm', '/pages/screen/xuanze', this.client), ...goodsFilters(this.shoop), text('备注', 'bz')]

  card({ spmc }: StandardPriceRow) { return { title: spmc } }
}
