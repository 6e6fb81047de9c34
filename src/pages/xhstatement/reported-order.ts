import { reachedAt, servedBy, type Card } from '@/components/list/card'
import type { CustomerFacts } from '@/shared/parties'

/** An order in a report */
export interface ReportedOrder extends CustomerFacts {
  /** The place in the whole report, counted from 1 */
  number?: number
  kdrq: string | number
  djlx: string
  xtdh: string
  /** 订单类型 and 出库状态 */
  ddlx: string
  ckzt: string
}

export const orderCard = (row: ReportedOrder, amount: number): Card => ({
  title: `${row.number}. ${row.khmc}`, amount, subtitle: row.khbm, tags: [row.ddlx, row.ckzt], ...reachedAt(row),
  details: [[row.djlx, row.xtdh], ['销售渠道', row.xsqd], ...servedBy(row)],
})
