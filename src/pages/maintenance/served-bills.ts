import { sent } from '@/shared/input'
import type { JobHeader } from '@/shared/jobs'
import { jobTabs } from '@/families/jobs/job-list'
import { SourceBills } from '@/families/source-lines/source-bills'
import type { Query } from '@/shell/page'

/** Effective bills of earlier work, those of the repair's customer to begin with */
export abstract class ServedBills<Row extends JobHeader> extends SourceBills<Row> {
  hint = '搜索客户编码、客户名称、联系人、联系电话、所属小区'
  tabs = jobTabs()

  load(query: Query) {
    super.load(query)
    if (sent(query.khbm)) this.client.khbm = query.khbm
  }

  body() { return { ...super.body(), lczt: '生效' } }

  protected about() { return { type: 1 } }
}
