/*
 * A line editor that shows goods rows first, then price rows, then closing rows.
 */
import { PriceLineEditor } from '@/families/prices/price-line'

/** 促销明细 */
export default class PromotionLineEditor extends PriceLineEditor {
  name = '促销'
  rows = [...this.goodsRows, ...this.priceRows, ...this.lastRows]
}
