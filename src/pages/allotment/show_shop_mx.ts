import TransferLineEditor from './add_shop_mx'

/** 调拨明细 of a transfer that can't be changed */
export default class ShowTransferLine extends TransferLineEditor {
  readonly = true
}
