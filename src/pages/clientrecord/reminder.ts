import { contactFilters, department, parameter, salespeople } from '@/components/filters/declare'
import type { Filter } from '@/components/filters/filter'
import { reachedAt, servedBy, type Card } from '@/components/list/card'
import type { CustomerFacts } from '@/shared/parties'
import { Report } from '@/families/report/report'

/** Customers who are worth a call for some reason */
export abstract class CustomerReminder<Row extends CustomerFacts> extends Report<Row> {
  hint = '搜索编码、名称、联系人、电话、地址'

  private department = department('部门', 'xsbm')
  tabs: Filter[] = [this.department, parameter('渠道', 'xsqd', '销售渠道')]
  filters = [...contactFilters(), ...salespeople(this.department)]

  /** The day that the reminder is about, and how far away it is */
  abstract reason(row: Row): [day: string, note: string]

  body() { return { khbm: '', ...super.body() } }

  card(row: Row): Card {
    const [figure, note] = this.reason(row)
    return { title: row.khmc, figure, subtitle: row.khbm, ...reachedAt(row), note, details: [['销售渠道', row.xsqd], ...servedBy(row)] }
  }
}
