/*
 * Tells the inherited office list how to present work plans. Tabs are declared here, while filters
 * and cards come from shared helpers, so a change to `planFilters` or `planCard` reaches their
 * other users too.
 */
import { dates, department } from '@/components/filters/declare'
import { formatDate } from '@/shared/dates'
import type { PlanRow } from '@/shared/endpoints/office'
import { officeKinds } from '@/shared/office-kinds'
import { managed, OfficeList, planCard, planFilters } from '@/families/office/office-list'

/** 工作计划 */
export default class PlanList extends OfficeList<PlanRow> {
  kind = officeKinds.plan
  hint = '搜索姓名、计划、备注'
  unit = '张计划'
  tabs = [dates('startdate', 'enddate'), managed('收到计划', '我填报的'), department('部门', 'bmmc')]
  filters = planFilters()

  idOf({ plan_id }: PlanRow) { return plan_id }
  day({ tbrq }: PlanRow) { return formatDate(tbrq, 3) }
  card(row: PlanRow) { return planCard(row) }
}
