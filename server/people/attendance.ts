import type { OpenGroup } from '../../src/shared/attendance-group'
import type { PunchRecord } from '../../src/shared/endpoints/attendance'
import type { AttendanceMember } from '../../src/shared/endpoints/attendance-groups'
import type { Company } from '../company/company'
import type { Employee } from '../company/records'
import { postOf } from '../company/people'

export interface StoredMember extends AttendanceMember {
  id: number
}

export interface StoredGroup extends OpenGroup {
  id: number
  members: StoredMember[]
  /** The group as it was, each time until a midnight, the oldest first */
  before?: { until: number, group: StoredGroup }[]
}

/** A group as it was on a day: nobody was late last month by the hours that are new today. */
export const groupOn = (group: StoredGroup, midnight: number): StoredGroup => group.before?.find(({ until }) => midnight < until)?.group ?? group

export interface StoredPunch extends PunchRecord {
  id: number
  kqrq: number
  dksj: number
}

const weekdays = ['日', '一', '二', '三', '四', '五', '六']
export const weekday = (time: number) => weekdays[new Date(time).getDay()]

export const minutesOf = (time: number) => new Date(time).getHours() * 60 + new Date(time).getMinutes()

/** The shifts of a group's day, each with the minutes since midnight at which it begins and ends */
export function shiftsOf(group: StoredGroup): [from: number, to: number][] {
  const minutes = (time: number | '') => time === '' ? 0 : minutesOf(time)
  const shifts: [number | '', number | ''][] = [[group.sbsj1, group.xbsj1], [group.sbsj2, group.xbsj2], [group.sbsj3, group.xbsj3]]
  return shifts.slice(0, Number(group.bcmc[2])).map(([from, to]) => [minutes(from), minutes(to)])
}

export const isWorkday = (group: StoredGroup, time: number) => group.kqrq.includes(`每周${weekday(time)}`)

/** What the server knows of whoever clocks in */
export const employeeOf = ({ departments }: Company, employee: Employee) =>
  ({ employId: employee.employId, ...postOf(employee), rzjgId: departments.organizationId, rzbmId: employee.rzbmId })

/** The midnights of a month up to today */
export function daysOf(year: number, month: number): number[] {
  const length = new Date(year, month, 0).getDate()
  return Array.from({ length }, (_, index) => new Date(year, month - 1, index + 1).getTime()).filter((midnight) => midnight <= Date.now())
}
