import type { GoodsLine } from '@/shared/lines'
import { clean, numberOf } from '@/shared/numbers'
import type { LineField } from '@/families/goods/line-editor'
import { newPriceLine, PriceLineEditor, type PriceLine } from '@/families/prices/price-line'

/** 套餐明细 */
export default class PackageLineEditor extends PriceLineEditor {
  name = '套餐'
  shopinfo = { ...newPriceLine(), jqje: '', jhje: '' } as PriceLine
  protected leading = ['jhje']
  rows: LineField[] = [
    ...this.goodsRows,
    this.quantity(),
    ...this.priceRows,
    { field: 'jhje', label: '促销金额', kind: 'money', required: true, counts: 'jhje' },
    ...this.lastRows,
  ]

  load() {
    super.load()
    // Packages are sold as such, unless the user says otherwise each time.
    if (!this.readonly) this.shopinfo.xslb = '套餐商品'
  }

  protected setNew({ ybzdj }: GoodsLine) {
    this.shopinfo.jqje = clean(numberOf(ybzdj) * numberOf(this.shopinfo.goods_num))
  }
}
