/*
 * Sets up the list of goods records. The tabs and most filters are the ones shared by goods pages;
 * a request body goes out through goodsQuery, and the reply is read by readGoods before cards are
 * made of it.
 */
import { toggle } from '@/components/filters/declare'
import type { GoodsRecord } from '@/shared/endpoints/goods-records'
import { recordKinds } from '@/shared/record-kinds'
import { goodsDrawer, goodsQuery, goodsTabs, readGoods } from '@/families/goods/goods-filters'
import { RecordList } from '@/families/record/record-list'

/** 商品档案 */
export default class GoodsRecords extends RecordList<GoodsRecord> {
  kind = recordKinds.goodsrecord
  hint = '搜索商品编码、助记码、商品名称、商品规格、品牌名称'
  tabs = goodsTabs()
  filters = [...goodsDrawer(), toggle('启用', 'qy', { values: [0, 1], none: -1 })]

  protected body() { return goodsQuery(super.body()) }
  protected read({ data }: { data: unknown }) { return readGoods<GoodsRecord>(data) }
  card({ spmc }: GoodsRecord) { return { title: spmc } }
}
