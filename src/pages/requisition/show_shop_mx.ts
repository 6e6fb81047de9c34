import RequisitionLine from './add_shop_mx'

/** 请购明细 of a requisition that can't be changed */
export default class ShowRequisitionLine extends RequisitionLine {
  readonly = true
}
