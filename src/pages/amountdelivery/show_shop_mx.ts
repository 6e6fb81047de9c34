import { QuantityDeliveryLine } from '@/families/deliveries/delivery-line'

/** 数量出库明细 of a delivery that can't be changed */
export default class ShowQuantityDeliveryLine extends QuantityDeliveryLine {
  showsStandard = true
}
