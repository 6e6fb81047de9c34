import type { SalesLine } from '@/shared/goods-line'
import { isEmpty } from '@/shared/field-maps'
import type { GoodsLine } from '@/shared/lines'
import { clean, fixed, numberOf } from '@/shared/numbers'
import { LineEditor, type LineField } from './line-editor'

const priceFields = ['jk', 'jhdj', 'jhje'] as const

/** Edits a line that a customer pays: its price follows from the standard price of the goods and a discount. */
export abstract class PricedLineEditor<Line extends SalesLine = SalesLine> extends LineEditor<Line> {
  showsStandard = true
  private hidesMoney = false

  /** For bills of quantities: the prices are there, but nobody sees them. */
  protected hideMoney() {
    this.hidesMoney = true
    this.showsStandard = false
    this.rows = this.rows.filter(({ field }) => !priceFields.some((price) => price === field))
  }

  get amount(): unknown { return this.hidesMoney ? undefined : super.amount }

  load() {
    super.load()
    // Nobody could type what is missing.
    if (this.hidesMoney) for (const field of priceFields) if (isEmpty(this.shopinfo[field])) this.shopinfo[field] = 0
  }

  /** 折扣, 折后单价, 折后金额 */
  protected prices({ readonly = false, required = true } = {}): LineField[] {
    return [
      { field: 'jk', label: '折扣', kind: 'figure', required, readonly, counts: 'jk', placeholder: '输入0.8表示所有商品打8折' },
      { field: 'jhdj', label: '折后单价', kind: 'money', required, readonly, counts: 'jhdj' },
      { field: 'jhje', label: '折后金额', kind: 'money', required, readonly, counts: 'jhje' },
    ]
  }

  /** New goods begin with the price that the goods list offers, and the discount that follows from it. */
  protected setNew(handed: GoodsLine) {
    const line: GoodsLine = this.shopinfo
    const [standard, quantity] = [numberOf(handed.ybzdj), numberOf(line.goods_num)]
    line.jqje = clean(standard * quantity)
    if (isEmpty(handed.bzdj)) return
    if (isEmpty(line.jhdj)) line.jhdj = handed.bzdj
    if (isEmpty(line.jhje)) line.jhje = clean(numberOf(line.jhdj) * quantity)
    if (isEmpty(line.jk)) line.jk = standard ? Number(fixed(numberOf(line.jhdj) / standard, 2)) : 0
  }

  /** The standard price, and what the line costs at it */
  protected finished() {
    const { ybzdj, goods_num } = this.shopinfo
    return { ...this.shopinfo, jqje: clean(numberOf(ybzdj) * numberOf(goods_num)), bzdj: ybzdj }
  }
}
