import { TripPicker } from './trip-picker'

/** 选择业务单据: deliveries and returns for the same trip */
export default class ChooseDeliveriesAndReturns extends TripPicker {
  name = '选择业务单据'
  hint = '搜索单号、客户、摘要'
  required = '请选择至少一条记录'
  kinds = [
    { type: '1', caption: '出库单', right: 'upms:deliveryOrder:read' },
    { type: '2', caption: '销售退货单', right: 'upms:returnForm:read' },
  ]

  /** Another question begins without ticks. */
  reload(keepPlace = false) {
    if (!keepPlace) this.selection.clear()
    return super.reload(keepPlace)
  }
}
