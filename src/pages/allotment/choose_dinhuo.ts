import { OrderPicker } from '@/families/orders/order-picker'

/** 选择订货单: orders of customers with goods that no transfer brings yet */
export default class ChooseOrder extends OrderPicker {
  endpoint = 'allotment_chooseOrder' as const
  lines = '/pages/allotment/choose_dinhuo_mx'
}
