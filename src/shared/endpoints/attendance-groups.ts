import type { Id } from '../id'
import type { EmployeeFile } from '../session-record'
import type { AttendanceGroup } from './attendance'

/** An employee as a member of a group */
export interface AttendanceMember extends EmployeeFile {
  /** Empty until the server has the member */
  id: Id
  rowno: number
  /** 说明 */
  sm: string
}

declare module './index' {
  interface Endpoints {
    attendancegroup_list: AttendanceGroup[]
    attendancegroup_infobyid: { upmsAttendanceGroup: AttendanceGroup, upmsAttendancePerson: AttendanceMember[] }
    /** `slaves` holds all members (`dets`), and the ids of those to be removed (`removeIds`). */
    attendancegroup_save: { id: Id }
    attendancegroup_del: null
  }
}
