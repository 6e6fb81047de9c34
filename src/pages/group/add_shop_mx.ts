/*
 * Edits one line of a package. To the fields of a price line it adds the amount charged and the
 * standard amount; the first is typed or calculated, the second follows from the standard price
 * and is not among the rows.
 */
import type { GoodsLine } from '@/shared/lines'
import { clean, numberOf } from '@/shared/numbers'
import type { PriceLine } from '@/shared/prices'
import type { LineField } from '@/families/goods/line-editor'
import { newPriceLine, PriceLineEditor } from '@/families/prices/price-line'

/** 套餐明细 */
export default class PackageLineEditor extends PriceLineEditor {
  name = '套餐'
  shopinfo = { ...newPriceLine(), jqje: '', jhje: '' } as PriceLine
  protected leading = ['jhje']
  rows: LineField[] = [
    ...this.goodsRows,
    this.quantity(),
    ...this.priceRows,
    { field: 'jhje', label: '促销金额', kind: 'money', starred: true, counts: 'jhje' },
    ...this.lastRows,
  ]

  load() {
    super.load()
    // Packages are sold as such, unless the user says otherwise each time.
    if (!this.readonly) this.shopinfo.xslb = '套餐商品'
  }

  /**
   * For example, a standard price of 1000 and a quantity of 9.45 give a jqje of 9450.
   */
  protected setNew({ ybzdj }: GoodsLine) {
    this.shopinfo.jqje = clean(numberOf(ybzdj) * numberOf(this.shopinfo.goods_num))
  }
}
