import type { Card } from '@/components/list/card'
import { formatQuantity } from '@/shared/numbers'
import { DrillDown } from '@/families/report/drill-down'

interface ComingLine {
  /** 预计到货 */
  kdrq: string | number
  gysbm: string
  gysmc: string
  /** 在途数量 */
  sl: number
  xtdh: string
  zbdh: string
}

/** 在途明细 */
export default class InventoryTransit extends DrillDown<ComingLine> {
  endpoint = 'inventory_transit' as const
  name = '在途明细'

  card(row: ComingLine): Card {
    const { gysmc, gysbm, sl, xtdh, zbdh } = row
    return {
      title: gysmc, figure: `在途数量：${formatQuantity(sl)}`, subtitle: gysbm, address: `预计到货：${this.day(row)}`,
      details: [['系统单号', xtdh], ['自编单号', zbdh]],
    }
  }
}
