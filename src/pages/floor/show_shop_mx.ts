import FlooringLineEditor from './add_shop_mx'

/** 测量明细 of a flooring measurement that can't be changed */
export default class ShowFlooringLine extends FlooringLineEditor {
  readonly = true
}
