import CountLineEditor from './add_shop_mx'

/** 盘点明细 of a count that can't be changed */
export default class ShowCountLine extends CountLineEditor {
  readonly = true
}
