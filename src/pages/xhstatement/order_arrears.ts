/*
 * Reports orders with their unpaid balance, by default for the current month. A tap on an order
 * doesn't leave the page but narrows the list to it through the number filter.
 */
import { customerFilters, text, without } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { formatDate, getCurrentMonthFirst, getCurrentMonthLast } from '@/shared/dates'
import type { OwedOrder } from '@/shared/endpoints/sales-reports'
import { clean, numberOf } from '@/shared/numbers'
import { deliveryState, orderType, PeriodFilter } from '@/families/report/filters'
import { plainFigures, Report } from '@/families/report/report'
import { orderCard } from './reported-order'

/** 订单欠款查询 */
export default class OrderArrears extends Report<OwedOrder> {
  endpoint = 'order_arrears' as const
  name = '订单欠款查询'
  hint = '搜索单号、客户'
  isNumbered = true
  columns = 2

  /**
   * Kept in a field of its own, above filters, so that open can write to the same filter the
   * drawer shows.
   */
  private number = text('系统单号', 'xtdh')
  filters = [
    new PeriodFilter('rqc', 'rqd', [getCurrentMonthFirst(), getCurrentMonthLast()], '开单日期'), deliveryState(), orderType(), this.number,
    ...without(customerFilters(this.client), '客户名称', '联系人', '联系电话', '所属小区'), text('备注', 'bz'),
  ]

  day({ kdrq }: OwedOrder) { return formatDate(kdrq, 3) }
  card(row: OwedOrder): Card { return orderCard(row, row.ye) }

  figures({ zje, qxje, dhys, ysje }: OwedOrder) {
    // With zje 1000 and qxje 200 the order counts 800; dhys 300 and ysje 100 give 400 received.
    // Converting first makes + add rather than join strings.
    return plainFigures({ 订货金额: numberOf(zje) - numberOf(qxje), 预收金额: numberOf(dhys) + numberOf(ysje) }, clean)
  }

  /** Leaves this order alone in the list. */
  open({ xtdh }: OwedOrder) {
    // Set before reload, which then asks with it.
    this.number.value = xtdh
    return this.reload()
  }
}
