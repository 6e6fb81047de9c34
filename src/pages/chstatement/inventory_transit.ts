/*
 * Shows goods on their way as cards headed by `gysmc`, with the expected day of arrival. It builds
 * the card itself, as `orderCard` is made for customers.
 */
import type { Card } from '@/components/list/card'
import type { HeldLine } from '@/shared/endpoints/stock'
import { formatQuantity } from '@/shared/numbers'
import { DrillDown } from '@/families/report/drill-down'

/** 在途明细 */
export default class InventoryTransit extends DrillDown<HeldLine> {
  endpoint = 'inventory_transit' as const
  name = '在途明细'

  card(row: HeldLine): Card {
    const { gysmc, gysbm, sl, xtdh, zbdh } = row
    return {
      title: gysmc, figure: `在途数量：${formatQuantity(sl)}`, subtitle: gysbm, address: `预计到货：${this.day(row)}`,
      facts: [xtdh], details: [['自编单号', zbdh]],
    }
  }
}
