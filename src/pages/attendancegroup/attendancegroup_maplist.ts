import { placeLists } from '@/shared/attendance-group'
import { GroupPart } from './group-part'

/** 考勤地点: where the members of the group below clock in */
export default class AttendancePlaces extends GroupPart {
  title = '考勤地点'
  adds = '/pages/attendancegroup/attendancegroup_map'
  lists = placeLists
  empty = '还没有考勤地点'
  get entries() { return this.group.kqdd.map(({ kqdd, address }, index) => ({ name: kqdd, note: `${this.group.dkfw[index]}米 | ${address}` })) }
}
