/*
 * Shows sold lines under their customer and document, with the filters of the base class but a
 * fixed type and three conditions sent empty.
 */
import { reachedAt, type Card } from '@/components/list/card'
import type { SoldLine } from '@/shared/endpoints/sales-reports'
import { formatNum } from '@/shared/numbers'
import { SalesLines } from '@/families/customers/sales-lines'

/** 销售汇总统计 */
export default class SaleSummary extends SalesLines<SoldLine> {
  endpoint = 'sale_summary' as const
  name = '销售汇总统计'

  /** All sales; by what else they could be drawn up isn't offered. */
  body() { return { ...super.body(), type: 1, ckzt: '', ddlx: '', spgg: '' } }

  card(row: SoldLine): Card {
    return { title: row.khmc, figure: row.khbm, subtitle: `${row.djlx} ${row.xtdh}`, ...reachedAt(row) }
  }

  /**
   * Both price and amount come from the row: nothing is multiplied here, so a rounded price
   * needn't give the amount exactly.
   */
  note({ sl, dw, zhdj, zhje }: SoldLine) { return `${sl}${dw} x ￥${formatNum(zhdj)} = ￥${formatNum(zhje)}` }
}
