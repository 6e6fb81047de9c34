import { formatQuantity } from '@/shared/numbers'
import { DrillDown } from '@/families/report/drill-down'
import { orderCard, type OrderLine } from './order-line'

interface OccupyingLine extends OrderLine {
  /** 占货数量 */
  sl: number
}

/** 占货明细 */
export default class InventoryOccupy extends DrillDown<OccupyingLine> {
  endpoint = 'inventory_occupy' as const
  name = '占货明细'

  card(row: OccupyingLine) { return orderCard(row, `占货数量：${formatQuantity(row.sl)}`, `开单日期：${this.day(row)}`) }
}
