/*
 * Shows the month's sales by department, asking with szjg and xsbm as null, and hands the name and
 * id of a chosen department on to the page that lists its staff.
 */
import type { OverviewRow } from '@/shared/endpoints/daily-reports'
import { SalesOverview } from '@/families/report/sales-overview'
import { open } from '@/shell/stack'

/** 销售一览表: the departments */
export default class DepartmentSales extends SalesOverview {
  endpoint = 'month_daily_list' as const
  name = '销售一览表'
  hint = '搜索销售部门'
  empty = '暂无当月销售数据'
  level = '一级'

  body() { return { ...super.body(), szjg: null, xsbm: null } }
  caption({ xsbm }: OverviewRow) { return xsbm! }
  whose({ xsbm, xsbmId }: OverviewRow) { return { xsbm, xsbmId } }
  next(row: OverviewRow) { return open('/pages/xsstatement/sales_second', this.whose(row)) }
}
