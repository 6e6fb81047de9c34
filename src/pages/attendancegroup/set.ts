import { Page, type Query } from '@/shell/page'
import { open } from '@/shell/stack'

/** 考勤设置 */
export default class AttendanceSettings extends Page {
  title = '考勤设置'
  /** What the attendance pages hand on to each other */
  private scope: Query = {}

  load(query: Query) { this.scope = query }

  toLockWay() { return open('/pages/attendancegroup/clock_way') }
  toGroup() { return open('/pages/attendancegroup/attendancegroup_list', this.scope) }
}
