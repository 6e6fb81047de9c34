import { choice } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import type { CustomerFacts } from '@/core/blocks'
import { ddlxinfo } from '@/core/config/options'

/** An order in a report */
export interface ReportedOrder extends CustomerFacts {
  rowno: number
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

/** Counts the orders of a list through all their days; `before` of them are listed already. */
export const numbered = <Row>(rows: Row[], before: number) => rows.map((row, index) => ({ ...row, rowno: before + index + 1 }))

export const orderCard = (row: ReportedOrder, amount: number): Card => ({
  title: `${row.rowno}. ${row.khmc}`, amount, subtitle: row.khbm, tags: [row.ddlx, row.ckzt], contact: [row.lxr === row.khmc ? '' : row.lxr], phone: row.lxdh, address: row.shdz,
  details: [[row.djlx, row.xtdh], ['销售渠道', row.xsqd], ['销售部门', row.xsbm], ['业务员', row.ywy], ['导购员', row.dgy]],
})
