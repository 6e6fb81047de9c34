import TileLineEditor from './add_shop_mx'

/** 测量明细 of a tile measurement that can't be changed */
export default class ShowTileLine extends TileLineEditor {
  readonly = true
}
