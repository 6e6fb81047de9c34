import PartEditor from './add_part_mx'

/** 配件明细 that can't be changed */
export default class ShowPart extends PartEditor {
  readonly = true
}
