/*
 * Reports the stock balance: each row's note reads quantity times price equals amount, and the
 * sums stand below as quantity and money. The filters decide what is asked for.
 */
import { number, toggle, typedChooser, without } from '@/components/filters/declare'
import type { StockBalance } from '@/shared/endpoints/stock'
import { formatNum, formatQuantity } from '@/shared/numbers'
import { BasisFilter } from '@/families/report/filters'
import { goodsFilters, StockReport } from '@/families/report/report'
import type { Query } from '@/shell/page'

/** 库存余额查询 */
export default class Balance extends StockReport<StockBalance> {
  endpoint = 'balance_list' as const
  name = '库存余额查询'
  glkc = toggle('过滤0库存', 'glkc', { values: ['', 'glkc'] })

  filters = [
    new BasisFilter('查询依据', 'cxyj', [{ title: '仓库余额' }, { title: '仓位余额' }]),
    typedChooser('商品编码', 'spbm', '/pages/goods/select_shop', this.shoop), ...without(goodsFilters(this.shoop), '商品编码'),
    number('数量从', 'slc'), number('数量到', 'sld'), this.glkc,
  ]

  /** The dashboard opens it with a `type`, whatever that is. */
  load({ type, ...query }: Query) {
    // Set before `super.load`, and on every load: without a `type` the toggle goes off.
    this.glkc.on = type !== undefined
    return super.load(query)
  }

  note({ jcsl, dw, jcdj, jcje }: StockBalance) { return `${formatQuantity(jcsl)}${dw} X ￥${formatNum(jcdj)} = ￥${formatNum(jcje)}` }

  /**
   * A sum missing from the reply counts as 0.
   */
  protected sumsOf({ jcsl = 0, jcje = 0 }: Record<string, unknown>) {
    return [{ label: '结存数量合计：', value: jcsl }, { label: '结存金额合计：', value: `￥${formatNum(jcje)}` }]
  }
}
