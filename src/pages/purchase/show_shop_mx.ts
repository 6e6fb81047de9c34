import PurchaseOrderLine from './add_shop_mx'

/** 采购明细 of a purchase that can't be changed */
export default class ShowPurchaseLine extends PurchaseOrderLine {
  constructor() {
    super()
    Object.assign(this.shopinfo, { qxrq: '', qxsl: '' })
    this.rows = [...this.rows, { field: 'qxrq', label: '取消日期', kind: 'date' }, { field: 'qxsl', label: '取消数量', kind: 'figure' }]
  }
}
