import { newLine } from '@/shared/goods-line'
import { isEmpty } from '@/shared/field-maps'
import type { GoodsLine } from '@/shared/lines'
import { clean, numberOf } from '@/shared/numbers'
import type { PriceLine } from '@/shared/prices'
import { LineEditor, missing, type LineCheck, type LineField } from '@/families/goods/line-editor'
import PriceLineView from './PriceLineView.vue'

export const newPriceLine = (): PriceLine => ({ ...newLine(), ckbm: '', ckmc: '', cwmc: '', ybzdj: '', bzdj: '', jk: '', jhdj: '', xslb: '' })

/** Edits such a line. A new one has no price yet: there is no customer on whom one could depend. */
export abstract class PriceLineEditor extends LineEditor<PriceLine> {
  static view = PriceLineView

  shopinfo = newPriceLine()

  protected goodsRows: LineField[] = [this.grade(), this.batch()]
  protected priceRows: LineField[] = [
    { field: 'jk', label: '促销折扣', kind: 'figure', starred: true, counts: 'jk', placeholder: '输入0.8表示所有商品打8折' },
    { field: 'jhdj', label: '促销单价', kind: 'money', starred: true, counts: 'jhdj' },
  ]
  protected lastRows: LineField[] = [
    { field: 'xslb', label: '销售类别', kind: 'choice', options: '销售类别' },
    this.note(),
  ]

  checks: LineCheck<PriceLine>[] = [missing('spdj', '商品等级')]

  /** What another grade costs by itself changes the discount, unless that was typed. */
  protected takeOffer({ ybzdj = '' }: GoodsLine) {
    const line: GoodsLine = this.shopinfo
    Object.assign(line, { ybzdj, bzdj: ybzdj }, 'jqje' in line && { jqje: clean(numberOf(ybzdj) * numberOf(line.goods_num)) })
    if (!isEmpty(line.jhdj)) this.count(this.shopinfo, this.typedPrice === 'jk' ? 'jk' : 'jhdj')
  }
}
