import { OrderPicker } from '@/families/orders/order-picker'

/** 选择订货单: orders of customers with something left to request */
export default class ChooseOrder extends OrderPicker {
  endpoint = 'requisition_chooseOrder' as const
  lines = '/pages/requisition/choose_dinhuo_mx'
}
