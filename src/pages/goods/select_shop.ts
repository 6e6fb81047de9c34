/*
 * Lists goods from goos_list, with the query built from tabs and drawer by goodsQuery, and hands
 * the code, name, size, grade and batch of the chosen row to the page that asked.
 */
import type { GoodsRow } from '@/shared/endpoints/catalogue'
import { Chooser } from '@/families/chooser/chooser'
import { enabledOnly, goodsDrawer, goodsQuery, goodsTabs, readGoods } from '@/families/goods/goods-filters'

/** 选择商品 by which a report is narrowed: all goods, without a bill and its prices */
export default class SelectGoods extends Chooser<GoodsRow> {
  endpoint = 'goos_list' as const
  name = '选择商品_全部商品'
  hint = '搜索商品编码、商品名称、助记码'
  tabs = goodsTabs()
  filters = [...goodsDrawer(), enabledOnly()]

  /**
   * The type comes after the spread, so it wins over one in the query.
   */
  body() { return { ...goodsQuery(super.body()), type: 1 } }
  read({ data }: { data: unknown }) { return readGoods<GoodsRow>(data) }

  idOf(row: GoodsRow) { return row.goodsId }
  card({ spmc, spbm }: GoodsRow) { return { title: spmc, subtitle: spbm } }

  write({ spbm, spmc, spgg, spdj, shhkj }: GoodsRow) {
    return { spbm_idx: true, shoop: { spbm, spmc, spgg, spdj, pc: shhkj } }
  }
}
