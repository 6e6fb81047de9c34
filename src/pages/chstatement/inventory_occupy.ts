/*
 * Shows the lines of orders that hold goods, as order cards with the held quantity and the day of
 * the bill.
 */
import type { HeldLine } from '@/shared/endpoints/stock'
import { formatQuantity } from '@/shared/numbers'
import { DrillDown } from '@/families/report/drill-down'
import { orderCard } from './order-line'

/** 占货明细 */
export default class InventoryOccupy extends DrillDown<HeldLine> {
  endpoint = 'inventory_occupy' as const
  name = '占货明细'

  card(row: HeldLine) { return orderCard(row, `占货数量：${formatQuantity(row.sl)}`, `开单日期：${this.day(row)}`) }
}
