import RepairedLineEditor from './add_shop_mx'

/** 维修明细 that can't be changed */
export default class ShowRepairedLine extends RepairedLineEditor {
  readonly = true
}
