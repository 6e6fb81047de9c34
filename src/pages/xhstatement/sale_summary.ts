import { reachedAt, type Card } from '@/components/list/card'
import { formatNum } from '@/shared/numbers'
import { SalesLines, type SalesLine } from '@/families/customers/sales-lines'

interface SoldLine extends SalesLine {
  djlx: string
  khmc: string
  khbm: string
  /** 折后单价 and 折后金额 */
  zhdj: number
  zhje: number
}

/** 销售汇总统计 */
export default class SaleSummary extends SalesLines<SoldLine> {
  endpoint = 'sale_summary' as const
  name = '销售汇总统计'

  /** All sales; by what else they could be drawn up isn't offered. */
  body() { return { ...super.body(), type: 1, ckzt: '', ddlx: '', spgg: '' } }

  card(row: SoldLine): Card {
    return { title: row.khmc, figure: row.khbm, subtitle: `${row.djlx} ${row.xtdh}`, ...reachedAt(row) }
  }

  note({ sl, dw, zhdj, zhje }: SoldLine) { return `${sl}${dw} x ￥${formatNum(zhdj)} = ￥${formatNum(zhje)}` }
}
