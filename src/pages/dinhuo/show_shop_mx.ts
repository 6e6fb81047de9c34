import OrderLine from './add_shop_mx'

/** 订货明细 of an order that can't be changed */
export default class ShowOrderLine extends OrderLine {
  readonly = true

  constructor() {
    super()
    Object.assign(this.shopinfo, { jyj: false, az: false, qxsl: '', qxrq: '' })
    this.rows = [
      ...this.rows.filter(({ field }) => field !== 'spgg'),
      { field: 'qxrq', label: '取消日期', kind: 'date' },
      { field: 'qxsl', label: '取消数量', kind: 'figure' },
    ]
  }
}
