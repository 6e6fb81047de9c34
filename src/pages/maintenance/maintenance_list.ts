/*
 * Shows the repair bills, with tabs shared with other jobs and with cards and filters taken from
 * repairs; BillList does the loading.
 */
import { billKinds } from '@/shared/bill-kinds'
import { unchosen } from '@/shared/input'
import type { Maintenance } from '@/shared/kinds/maintenance'
import { jobTabs } from '@/families/jobs/job-list'
import { repairs } from '@/families/jobs/kinds'
import { BillList } from '@/families/list/bill-list'

/** 维修单列表 */
export default class Repairs extends BillList<Maintenance> {
  kind = billKinds.maintenance
  hint = '搜索单号、客户、师傅、备注'
  client = { khbm: unchosen, wxsf: unchosen }
  tabs = jobTabs()
  /**
   * Built on client, so that has to be initialised above it.
   */
  filters = repairs.filters(this.client)

  card(row: Maintenance) { return repairs.card(row) }
}
