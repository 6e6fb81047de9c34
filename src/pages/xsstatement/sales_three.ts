/*
 * Lists the customers behind one person's sales, the last step from department to person to
 * customer, using the query that the staff page passes on.
 */
import type { OverviewRow } from '@/shared/endpoints/daily-reports'
import { SalesOverview, sellers } from '@/families/report/sales-overview'
import type { Query } from '@/shell/page'

/** 销售一览: the customers of a 业务员 or 导购员 */
export default class CustomerSales extends SalesOverview {
  endpoint = 'customer_daily_list' as const
  name = '销售一览_按客户'
  hint = '搜索客户'
  level = '三级'
  private given: Query = {}

  load(query: Query) { this.given = query }

  body() {
    const { type, xsbmId, yg } = this.given
    return { ...super.body(), type: Number(type), xsbm: Number(xsbmId), yg }
  }

  caption({ khmc }: OverviewRow) { return khmc! }
  subtitle({ khbm }: OverviewRow) { return [khbm, this.given.xsbm, this.given.yg].join('_') }

  whose({ khbm }: OverviewRow) {
    // The type is compared as text here, while body turns it into a number for the request. Type 2
    // puts yg under the second seller field.
    const { xsbm, xsbmId, type, yg } = this.given
    return { xsbm, xsbmId, [sellers[type === '2' ? 2 : 1]]: yg, khbm }
  }
}
