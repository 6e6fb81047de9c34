import { newLine, type CommonLine } from '@/shared/goods-line'
import { LineEditor, missing, type LineCheck, type LineField } from '@/families/goods/line-editor'
import PriceLineView from './PriceLineView.vue'

/** Goods with a price of their own in a package or a promotion */
export interface PriceLine extends CommonLine {
  /** 标准单价, as the arithmetic uses it and as it is saved */
  ybzdj: number | string
  bzdj: number | string
  /** 原价金额; only packages have amounts */
  jqje?: number | string
  /** 促销折扣: the share of the standard price that is charged */
  jk: number | string
  /** 促销单价 */
  jhdj: number | string
  /** 促销金额 */
  jhje?: number | string
  /** 销售类别 */
  xslb: string
}

export const newPriceLine = (): PriceLine => ({ ...newLine(), ckbm: '', ckmc: '', cwmc: '', ybzdj: '', bzdj: '', jk: '', jhdj: '', xslb: '' })

/** Edits such a line. A new one has no price yet: there is no customer on whom one could depend. */
export abstract class PriceLineEditor extends LineEditor<PriceLine> {
  static view = PriceLineView

  shopinfo = newPriceLine()

  protected goodsRows: LineField[] = [this.grade(), this.batch()]
  protected priceRows: LineField[] = [
    { field: 'jk', label: '促销折扣', kind: 'figure', required: true, counts: 'jk', placeholder: '输入0.8表示所有商品打8折' },
    { field: 'jhdj', label: '促销单价', kind: 'money', required: true, counts: 'jhdj' },
  ]
  protected lastRows: LineField[] = [
    { field: 'xslb', label: '销售类别', kind: 'choice', options: '销售类别' },
    this.note(),
  ]

  checks: LineCheck<PriceLine>[] = [missing('spdj', '商品等级')]
}
