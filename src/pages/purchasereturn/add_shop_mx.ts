/*
 * Builds the form for one line of a purchase return. The line starts as a fresh purchase line with
 * price, amount and return category added, and `load` puts the rows together from the base
 * editor's parts. The `type` of the query settles whether price and amount appear, and the
 * required fields follow from that.
 */
import type { PurchaseLine } from '@/shared/goods-line'
import { unchosen } from '@/shared/input'
import type { GoodsLine } from '@/shared/lines'
import type { LineField } from '@/families/goods/line-editor'
import { newPurchaseLine, PurchaseLineEditor } from '@/families/goods/purchase-line'
import type { Query } from '@/shell/page'

/** 退货明细, with what the goods cost or, with `type` 1, by their quantity alone */
export default class PurchaseReturnLine extends PurchaseLineEditor {
  name = '退货'
  showsStandard = false
  shopinfo: PurchaseLine = { ...newPurchaseLine(), jhdj: '', jhje: '', thlb: unchosen }
  rows: LineField[] = []
  checks = this.needs('数量', '单价')

  load({ type }: Query = {}) {
    const showsMoney = type !== '1'
    // 单价 has no row in this form, so requiring it would ask for something the user can't enter. A
    // missing `type` keeps the prices.
    if (!showsMoney) this.checks = this.needs('数量')
    this.rows = [
      this.quantity(), ...this.packages(), this.sets(),
      ...showsMoney ? this.price() : [],
      this.grade(), this.batch(),
      { field: 'thlb', label: '退货类别', kind: 'choice', options: '采购退货类别' },
      ...this.place(),
      { field: 'pf', label: '平方', kind: 'figure', readonly: true },
      this.note(),
    ]
    super.load()
  }

  private price(): LineField[] {
    return [{ field: 'jhdj', label: '单价', kind: 'money', counts: 'jhdj' }, { field: 'jhje', label: '金额', kind: 'money', readonly: true }]
  }

  /** Goods go back at the price that they usually cost. */
  protected offeredPrice({ ckjj }: GoodsLine) { return ckjj }
}
