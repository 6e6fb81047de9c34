import type { Card } from '@/components/list/card'
import { sent } from '@/shared/input'
import { daysOf, jobCard, jobFilters, type JobRow } from './job-list'

/** 安装单 in a list */
export interface InstallationRow extends JobRow {
  installationId: number
  /** 安装费总额 */
  azfze: number
  /** 安装依据 */
  azyj: string
  /** 安装师傅 with their phones */
  azsf: string
  azsfdh: string
}

/** 维修单 in a list */
export interface MaintenanceRow extends JobRow {
  maintenanceId: number
  /** 维修费总额 */
  wxfze: number
  /** 维修依据 */
  wxyj: string
  /** 维修师傅 with their phones */
  wxsf: string
  sfdh: string
}

/** How the lists and the choosers of installations show them and find them */
export const installations = {
  filters: (client: object) => jobFilters(client, ['安装师傅', 'azsf', '/pages/installation/azsf_choice']),
  card: (row: InstallationRow): Card => jobCard(row, [row.azfze, row.azyj], ['安装师傅', sent(row.azsf) as string]),
}

/** The same for repairs, which can also be found by the day of the earlier work */
export const repairs = {
  filters: (client: object) => jobFilters(client, ['维修师傅', 'wxsf', '/pages/maintenance/wxsf_choice'], daysOf('原服务日期', 'yfw')),
  card: (row: MaintenanceRow): Card => jobCard(row, [row.wxfze, row.wxyj], ['维修师傅', sent(row.wxsf) as string]),
}
