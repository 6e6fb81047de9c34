/*
 * Lists goods records in use and writes the chosen one's code, name, brand, category, size and
 * unit into the standard price below. If the goods are lacking, add opens the goods editor with
 * the text that was not found; after saving, that page returns here with the new code as the
 * search.
 */
import type { GoodsRecord } from '@/shared/endpoints/goods-records'
import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'
import { goodsDrawer, goodsQuery, goodsTabs, readGoods } from '@/families/goods/goods-filters'
import { open } from '@/shell/stack'

const page = '/pages/goodsrecord/add_goodsrecord'

/** 选择启用商品 for a standard price */
export default class ChooseEnabledGoods extends Chooser<GoodsRecord> {
  endpoint = 'goosrecord_list' as const
  name = '选择启用商品'
  counted = false
  hint = '搜索商品编码、助记码、商品名称、品牌'
  tabs = goodsTabs()
  filters = goodsDrawer()
  adds = { page, right: 'upms:goods:index:create' }

  /**
   * Put last, so that no filter can bring back goods out of use.
   */
  protected body() { return { ...goodsQuery(super.body()), qy: 1 } }
  protected read({ data }: { data: unknown }) { return readGoods<GoodsRecord>(data) }

  /** The new goods come back as what is searched for. */
  add() { return open(page, { type: 2, named: this.unfound }) }

  idOf({ goodsId }: GoodsRecord) { return goodsId }
  card({ spmc }: GoodsRecord) { return { title: spmc } }

  write({ spbm, spmc, ppmc, splb, spgg, dw }: GoodsRecord): Written { return { standardprice: { spbm, spmc, ppmc, splb, spgg, dw } } }
}
