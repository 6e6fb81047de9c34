import { OrderPicker } from '@/families/orders/order-picker'

/** 选择订货单: orders of customers with something left to buy from a supplier */
export default class ChooseOrder extends OrderPicker {
  endpoint = 'delivery_chooseorder' as const
  lines = '/pages/purchase/choose_dinhuo_mx'

  body() { return { ...super.body(), gysbm: this.given.gysbm, type: '3' } }
  protected about() { return { gysbm: this.given.gysbm } }
}
