/*
 * Extends the order line editor by cost price, cost amount and other expenses. The cost price
 * starts from `ckjj`, the last purchase price of the goods chosen on the page below, and follows
 * another offer as long as it still equals the old one.
 */
import { isEmpty } from '@/shared/field-maps'
import type { GoodsLine } from '@/shared/lines'
import { clean, numberOf } from '@/shared/numbers'
import { jurisdiction } from '@/core/session'
import type { LineField } from '@/families/goods/line-editor'
import { OrderLine } from '@/families/orders/order-line'

export const costRows: LineField[] = [
  { field: 'cbdj', label: '成本单价', kind: 'money', counts: 'cbdj' },
  { field: 'cbje', label: '成本金额', kind: 'money', counts: 'cbje' },
  { field: 'qtfy', label: '其他费用', kind: 'money' },
]

/** 成本订货明细 */
export default class CostOrderLine extends OrderLine {
  name = '成本订货'

  constructor() {
    super()
    Object.assign(this.shopinfo, { cbdj: '', cbje: '', qtfy: '' })
    // The changed row is a copy, so the inherited row object stays as it was.
    this.rows = [...this.rows.map((row) => row.field === 'jhje' ? { ...row, readonly: true } : row), ...costRows]
  }

  load() {
    super.load()
    // A line that already has a cost price keeps it when it is opened again.
    if (isEmpty(this.shopinfo.cbdj)) this.setCost(this.below?.checkshopinfo?.ckjj ?? '')
  }

  /** Goods cost what they were last bought for, until the user knows better. */
  private setCost(price: number | string) {
    Object.assign(this.shopinfo, { cbdj: price, cbje: clean(numberOf(price) * numberOf(this.shopinfo.goods_num)) })
  }

  /** Who may not see the standard prices enters the price and the discount. */
  protected offeredPrice(offer: GoodsLine) { return jurisdiction('upms:standardprice:read') ? super.offeredPrice(offer) : '' }

  protected takeOffer(offer: GoodsLine, before: GoodsLine) {
    super.takeOffer(offer, before)
    // With a former `ckjj` of 12.5, a cost price of 12.5 moves on to the new offer's, while a
    // typed 11 stays.
    if (numberOf(this.shopinfo.cbdj) === numberOf(before.ckjj)) this.setCost(offer.ckjj ?? '')
  }
}
