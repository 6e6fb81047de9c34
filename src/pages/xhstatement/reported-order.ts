import { choice } from '@/components/filters/declare'
import { reachedAt, servedBy, type Card } from '@/components/list/card'
import type { CustomerFacts } from '@/core/blocks'
import { ddlxinfo } from '@/core/config/options'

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

/** 出库状态 as reports tell it apart */
export const deliveryState = () => choice('出库状态', 'ckzt', ['未出库', '部分出库', '全部出库', '部分取消', '全部取消'])
export const orderType = () => choice('订单类型', 'ddlx', ddlxinfo)

export const orderCard = (row: ReportedOrder, amount: number): Card => ({
  title: `${row.number}. ${row.khmc}`, amount, subtitle: row.khbm, tags: [row.ddlx, row.ckzt], ...reachedAt(row),
  details: [[row.djlx, row.xtdh], ['销售渠道', row.xsqd], ...servedBy(row)],
})
