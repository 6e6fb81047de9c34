/*
 * Lists the sales of one department by person. load keeps the department from the query, ontype
 * picks which kind of person is meant, and `sellers` turns that type into the row field to read,
 * so caption, whose and next all follow the same choice.
 */
import type { OverviewRow } from '@/shared/endpoints/daily-reports'
import { SalesOverview, sellers } from '@/families/report/sales-overview'
import type { Query } from '@/shell/page'
import { open } from '@/shell/stack'

/** 销售一览: the 业务员 (1) or 导购员 (2) of a department */
export default class StaffSales extends SalesOverview {
  endpoint = 'empl_daily_list' as const
  name = '销售一览_按销售员'
  hint = '搜索业务员'
  level = '二级'
  type: keyof typeof sellers = 1
  /** The department */
  private given: Query = {}

  load({ xsbm, xsbmId }: Query) { this.given = { xsbm, xsbmId } }

  ontype(type: number) {
    // Anything other than 2 counts as 1, so the type stays a valid key of sellers.
    this.type = type === 2 ? 2 : 1
    this.hint = this.type === 2 ? '搜索导购员' : '搜索业务员'
    return this.reload()
  }

  body() { return { ...super.body(), type: this.type, xsbm: Number(this.given.xsbmId) } }

  private person(row: OverviewRow) { return row[sellers[this.type]] }
  caption(row: OverviewRow) { return `${this.given.xsbm}_${this.person(row)}` }
  whose(row: OverviewRow) { return { ...this.given, [sellers[this.type]]: this.person(row) } }
  next(row: OverviewRow) { return open('/pages/xsstatement/sales_three', { ...this.given, type: this.type, yg: this.person(row) }) }
}
