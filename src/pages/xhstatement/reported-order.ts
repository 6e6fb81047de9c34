import { reachedAt, servedBy, type Card } from '@/components/list/card'
import type { ReportedOrder } from '@/shared/endpoints/sales-reports'

/** An order in a report that counts them */
export const orderCard = (row: ReportedOrder & { number?: number }, amount: number): Card => ({
  title: `${row.number}. ${row.khmc}`, amount, subtitle: row.khbm, tags: [row.ddlx, row.ckzt], ...reachedAt(row),
  details: [[row.djlx, row.xtdh], ['销售渠道', row.xsqd], ...servedBy(row)],
})
