import { ShowOrderLine } from '@/families/orders/order-line'
import { costRows } from './add_shop_mx'

/** 成本订货明细 of an order that can't be changed */
export default class ShowCostOrderLine extends ShowOrderLine {
  name = '成本订货'

  constructor() {
    super()
    Object.assign(this.shopinfo, { cbdj: 0, cbje: 0, qtfy: 0 })
    this.rows.splice(-2, 0, ...costRows)
  }
}
