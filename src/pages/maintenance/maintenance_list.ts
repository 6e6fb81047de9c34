import { billKinds } from '@/shared/bill-kinds'
import { unchosen } from '@/shared/input'
import { jobTabs } from '@/families/jobs/job-list'
import { repairs, type MaintenanceRow } from '@/families/jobs/kinds'
import { BillList } from '@/families/list/bill-list'

/** 维修单列表 */
export default class Repairs extends BillList<MaintenanceRow> {
  kind = billKinds.maintenance
  hint = '搜索单号、客户、师傅、备注'
  client = { khbm: unchosen, wxsf: unchosen }
  tabs = jobTabs()
  filters = repairs.filters(this.client)

  card(row: MaintenanceRow) { return repairs.card(row) }
}
