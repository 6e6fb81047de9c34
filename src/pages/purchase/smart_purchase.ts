/*
 * Suggests goods that one supplier can deliver for a purchase. The chooser is inherited; this page
 * sets its endpoint and filters and narrows the request.
 */
import { parameter, text } from '@/components/filters/declare'
import type { Filter } from '@/components/filters/filter'
import { session } from '@/core/session'
import { GoodsChooser } from '@/families/goods/choose-goods'
import { batchBasis } from '@/families/report/filters'

/** 智能采购: what is running out and should be bought from the supplier of a purchase */
export default class SmartPurchase extends GoodsChooser {
  endpoint = 'gooszncg_list' as const
  name = '智能采购'
  hint = '搜索商品编码、助记码、商品名称、商品规格'
  suggests = true
  tabs: Filter[] = []
  filters: Filter[] = [batchBasis(), text('商品编码', 'spbm'), parameter('商品等级', 'spdj', '商品等级'), text('批次色号', 'pc')]

  body() {
    // Only these five fields of the inherited body are passed on.
    const { search, qfsh, spbm, spdj, pc } = super.body()
    // && binds before the spread, so isfenxiao is left out entirely unless the session has a
    // distributor.
    return { search, qfsh, spbm, spdj, pc, ordertype: this.ordertype, gysbm: this.gysbm, ...session()?.distributor && { isfenxiao: true } }
  }
}
