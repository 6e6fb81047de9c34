import type { LineField } from '@/families/goods/line-editor'
import { OrderLine } from '@/families/orders/order-line'

/** 配件明细: a part that is replaced, priced and checked as in an order */
export default class PartEditor extends OrderLine {
  name = '配件'
  toggles = []
  rows: LineField[] = [
    this.quantity('订购数量'), ...this.packages(), { field: 'ts', label: '套数', kind: 'figure' },
    ...this.prices(), this.usage(), this.grade(), this.batch(), ...this.place(), this.note(),
  ]
}
