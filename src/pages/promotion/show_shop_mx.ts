import PromotionLineEditor from './add_shop_mx'

/** 促销明细 of a promotion that can't be changed */
export default class ShowPromotionLine extends PromotionLineEditor {
  readonly = true
}
