import PurchaseReturnLine from './add_shop_mx'

/** 退货明细 of a return that can't be changed */
export default class ShowPurchaseReturnLine extends PurchaseReturnLine {
  readonly = true
}
