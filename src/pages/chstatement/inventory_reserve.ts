/*
 * Shows the order lines that goods are reserved for, with quantity and day of delivery.
 */
import { formatDate } from '@/shared/dates'
import type { Endpoint } from '@/shared/endpoints'
import type { ReservedLine } from '@/shared/endpoints/stock'
import { formatQuantity } from '@/shared/numbers'
import { DrillDown } from '@/families/report/drill-down'
import { orderCard } from './order-line'

/** 预留明细 */
export default class InventoryReserve extends DrillDown<ReservedLine> {
  /**
   * Typed as any `Endpoint`, because a subclass replaces it with another one.
   */
  endpoint: Endpoint = 'inventory_reserve'
  name = '预留明细'

  /** What is delivered already reserves nothing. */
  isShown({ dhsl }: ReservedLine) { return dhsl > 0 }
  /**
   * Without a delivery date the card says 未定.
   */
  card(row: ReservedLine) { return orderCard(row, `送货数量：${formatQuantity(row.dhsl)}`, `送货日期：${formatDate(row.shrq, 3) || '未定'}`) }
}
