import type { Card } from '@/components/list/card'
import { sent } from '@/shared/input'
import type { Installation } from '@/shared/kinds/installation'
import type { Maintenance } from '@/shared/kinds/maintenance'
import { jobCard, jobFilters, periodOf } from './job-list'

/** How the lists and the choosers of installations show them and find them */
export const installations = {
  filters: (client: object) => jobFilters(client, ['安装师傅', 'azsf', '/pages/installation/azsf_choice']),
  card: (row: Installation): Card => jobCard(row, [row.azfze, row.azyj], ['安装师傅', sent(row.azsf) as string]),
}

/** The same for repairs, which can also be found by the day of the earlier work */
export const repairs = {
  filters: (client: object) => jobFilters(client, ['维修师傅', 'wxsf', '/pages/maintenance/wxsf_choice'], periodOf('原服务日期', 'yfw')),
  card: (row: Maintenance): Card => jobCard(row, [row.wxfze, row.wxyj], ['维修师傅', sent(row.wxsf) as string]),
}
