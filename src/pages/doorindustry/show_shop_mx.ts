import DoorLineEditor from './add_shop_mx'

/** 测量明细 of a door measurement that can't be changed */
export default class ShowDoorLine extends DoorLineEditor {
  readonly = true
}
