import type { AttendancePerson } from '@/shared/endpoints/attendance'
import type { EmployeeFile } from '@/shared/session-record'
import { read } from '@/phone/store'
import type { Query } from '@/shell/page'
import { exceptions } from './exceptions'
import { StatisticsPage } from './statistics-page'

const rows = [
  { name: '平均工时', key: 'averagemanhour', unit: '小时' },
  { name: '出勤天数', key: 'attendanceday', unit: '天' },
  { name: '休息天数', key: 'rest', unit: '天' },
  ...exceptions.map((exception) => ({ ...exception, unit: '次' })),
] as const

/** 个人统计: a month of the user, or with a `type` that of the member who was chosen in the page below */
export default class CollectStatistics extends StatisticsPage {
  title = '个人统计'
  employee?: EmployeeFile | AttendancePerson | null = undefined
  avatar = ''

  load({ type, ...query }: Query) {
    const member: AttendancePerson | undefined = type && this.below?.employee
    super.load(query)
    Object.assign(this, {
      scope: member ? 2 : 1, employee: this.below?.employee, avatar: member ? this.pictureOf(member) : read('employeeimage') ?? '',
    })
  }

  get name() { return this.employee?.xm || '未绑定' }

  get rows() {
    // A member's month is found by their number, the user's own by that of the reply.
    const gh = this.scope === 2 ? this.employee?.gh : this.statistics.gh
    const month = this.statistics.aloneStatisticsghinfosum?.[gh ?? '']
    return rows.map(({ name, key, unit }) => ({
      name, unit, figure: month?.[key] ?? 0,
      details: key === 'averagemanhour' || key === 'attendanceday' ? undefined : month?.[`${key}info`] ?? [],
    }))
  }
}
