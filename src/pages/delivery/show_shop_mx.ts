import { DeliveryLine } from '@/families/deliveries/delivery-line'

/** 出库明细 of a delivery that can't be changed */
export default class ShowDeliveryLine extends DeliveryLine {
  readonly = true
}
