import { networkLists } from '@/shared/attendance-group'
import { GroupPart } from './group-part'

/** 考勤WIFI: the networks by which the members of the group below are known to be at work */
export default class AttendanceNetworks extends GroupPart {
  title = '考勤WIFI'
  adds = '/pages/attendancegroup/attendancegroup_wifi'
  lists = networkLists
  empty = '还没有考勤WIFI'
  get entries() { return this.group.wifi.map((name, index) => ({ name, note: this.group.bssid[index] })) }
}
