import { OrderPicker } from '@/families/orders/order-picker'

/** 选择订货单: the order for which somebody measures; tiles and flooring choose it here as well. */
export default class ChooseOrder extends OrderPicker {
  endpoint = 'delivery_chooseorder' as const
  lines = '/pages/doorindustry/choose_dinhuo_mx'

  body() { return { ...super.body(), type: '2' } }
}
