/*
 * Ties the common delivery list to bills of the kind amountdelivery.
 */
import { billKinds } from '@/shared/bill-kinds'
import { DeliveryList } from '@/families/deliveries/delivery-list'

/** 数量出库单列表 */
export default class QuantityDeliveries extends DeliveryList {
  kind = billKinds.amountdelivery
}
