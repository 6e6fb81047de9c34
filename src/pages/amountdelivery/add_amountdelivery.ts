import { billKinds } from '@/shared/bill-kinds'
import { checkTexts } from '@/core/validator'
import { Delivery, serviceBill } from '@/families/deliveries/delivery'

/** 数量出库单 */
export default class AddQuantityDelivery extends Delivery {
  kind = billKinds.amountdelivery
  targets = [serviceBill(2)]

  /** What it needs is for the server to say. */
  protected check() { return checkTexts({ ...this.order, ...this.client }) }

  /** A save says that it is about quantities. */
  body() { return { ordertype: 2, ...super.body() } }
}
