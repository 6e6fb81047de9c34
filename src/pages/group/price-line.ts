import { unchosen } from '@/core/input'
import type { Id } from '@/core/id'
import type { GoodsLine } from '@/core/lines'
import { LineEditor, missing, type LineCheck, type LineField } from '@/families/goods/line-editor'
import PriceLineView from './PriceLineView.vue'

/** Goods with a price of their own in a package or a promotion */
export interface PriceLine extends GoodsLine {
  /** The saved line; empty for a line that was never saved */
  mxid: Id
  /** 商品等级 */
  spdj: string
  /** 批次色号 */
  pc: string
  /** 数量 in one package */
  goods_num: number | string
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
  /** 说明 */
  sm: string
}

export const newPriceLine = (): PriceLine => ({
  mxid: '', rowno: 0, url: '', imgurl: '', goodsId: '', spbm: '', spmc: '', spgg: '', ppmc: '', dw: '', spdj: unchosen, pc: '',
  goods_num: 1, ybzdj: '', bzdj: '', jk: '', jhdj: '', xslb: '', sm: '', ckid: '', ckbm: '', ckmc: '', cwid: '', cwmc: '', ordertype: '',
})

/** Edits such a line. A new one has no price yet: there is no customer on whom one could depend. */
export abstract class PriceLineEditor extends LineEditor<PriceLine> {
  static view = PriceLineView

  shopinfo = newPriceLine()

  protected goodsRows: LineField[] = [
    { field: 'spdj', label: '商品等级', kind: 'choice', required: true, options: '商品等级' },
    { field: 'pc', label: '批次色号', kind: 'text', placeholder: '请输入或选择', pick: this.clickpc },
  ]
  protected priceRows: LineField[] = [
    { field: 'jk', label: '促销折扣', kind: 'figure', required: true, counts: 'jk', placeholder: '输入0.8表示所有商品打8折' },
    { field: 'jhdj', label: '促销单价', kind: 'money', required: true, counts: 'jhdj' },
  ]
  protected otherRows: LineField[] = [
    { field: 'xslb', label: '销售类别', kind: 'choice', options: '销售类别' },
    { field: 'sm', label: '说明', kind: 'remark', placeholder: '请输入说明信息' },
  ]

  checks: LineCheck<PriceLine>[] = [missing('spdj', '商品等级')]

  protected setNew(_handed: GoodsLine) { return }
}
