/*
 * Lists the installation bills in the shared bill list, with tabs, filters and cards that come
 * from the job family.
 */
import { billKinds } from '@/shared/bill-kinds'
import { unchosen } from '@/shared/input'
import type { Installation } from '@/shared/kinds/installation'
import { jobTabs } from '@/families/jobs/job-list'
import { installations } from '@/families/jobs/kinds'
import { BillList } from '@/families/list/bill-list'

/** 安装单列表 */
export default class Installations extends BillList<Installation> {
  kind = billKinds.installation
  hint = '搜索单号、客户、师傅、备注'
  client = { khbm: unchosen, azsf: unchosen }
  tabs = jobTabs()
  /**
   * The filters are built on the client object above, so that field must stay declared first:
   * class fields are initialised in order.
   */
  filters = installations.filters(this.client)

  card(row: Installation) { return installations.card(row) }
}
