import type { EmployeeFile } from '../session-record'
import type { Id } from '../id'

/** An employee as attendance knows them */
export interface AttendanceEmployee extends EmployeeFile {
  rzjgId: Id
  rzbmId: Id
}

/** One time that someone clocked in or out */
export interface PunchRecord extends AttendanceEmployee {
  id?: Id
  /** Missing for those who belong to no group */
  groupId?: Id
  /** 考勤组 */
  kqz?: string
  /** 考勤日期: sent as ISO text, received in milliseconds */
  kqrq: string | number
  /** 星期 */
  xq: string
  /** 打卡时间, in the same form */
  dksj: string | number
  /** 打卡地点: an address, or a Wi-Fi network with its BSSID */
  dkdd: string
  /** 打卡备注 */
  dkbz: string
  /** 打卡设备; for a day of leave the id of its slip */
  dksb: Id
  /** 打卡结果, which the server finds */
  dkjg: string
  /** 1 上班, 2 下班 */
  dktype?: 1 | 2
}

/** 上班打卡 or 下班打卡: the kind of a punch */
export type ClockTitle = '上班打卡' | '下班打卡'

/** 考勤组. Its lists travel as JSON text: entry after entry the same place or network. */
export interface AttendanceGroup {
  id: Id
  /** 考勤组名称 */
  mc: string
  /** 负责人 */
  fzr: string
  /** 考勤制度 */
  kqzd: '固定制' | '自由制'
  /** 班次名称 */
  bcmc: '1天1次上下班' | '1天2次上下班' | '1天3次上下班'
  /** 上班时间 and 下班时间 of each shift: milliseconds of which only the hour and the minute count */
  sbsj1: number | ''
  xbsj1: number | ''
  sbsj2: number | ''
  xbsj2: number | ''
  sbsj3: number | ''
  xbsj3: number | ''
  /** 休息时间, from and to */
  xxsjc: number | ''
  xxsjd: number | ''
  /** 工作日, such as 每周一,每周二 */
  kqrq: string
  zdpx: string
  /** 考勤地点: a list of `AttendancePlace` */
  kqdd: string
  /** 打卡范围 of each place, in metres */
  dkfw: string
  longitude: string
  latitude: string
  /** 考勤WIFI: the names of the networks; empty without any, as their BSSIDs */
  wifi: string
  bssid: string
  /** 地点和WiFi满足任意一项即可打卡 */
  dktj: 0 | 1
  /** 允许外勤打卡 */
  wqdk: 0 | 1
  /** 外勤打卡需填备注 */
  dkxbz: 0 | 1
  /** 外勤打卡需拍照 */
  dkxpz: 0 | 1
  /** 外勤打卡实时拍照 */
  sspz: 0 | 1
  /** 备注 */
  bz: string
}

export interface AttendancePlace {
  /** The place's name */
  kqdd: string
  address: string
}

/** How the staff clock in */
export interface ClockMethod {
  id: Id
  /** 打卡方式 */
  fwmc: '筑邦打卡' | '企业微信打卡' | '钉钉打卡'
  /** The company's id at the outside service */
  bdid: string
  appkey: string
  secret: string
  /** 备注 */
  sm: string
}

/** Someone to whom an irregularity of a day or a month belongs */
export interface AttendancePerson {
  gh: string
  xm: string
  rzbm: string
  /** The path of their picture */
  avatar: string | null
}

type People = Record<string, AttendancePerson>

/** The figures of a group for a month, a day or a department: each irregularity with its people, by 工号 */
export interface TeamFigures {
  /** 平均工时 */
  averagemanhour: number
  /** Who has clocked in, and who was expected to */
  realitycount: People
  headcount: People
  /** 迟到 */
  belateinfo: People
  /** 早退 */
  leaveearlyinfo: People
  /** 缺卡 */
  lackofcardinfo: People
  /** 旷工 */
  absenteeisminfo: People
  /** 外勤 */
  workinfo: People
  /** 加班 */
  overtimeinfo: People
  /** 请假 */
  leaveinfo: People
}

/** 1, 2, 3 worked, 4 rest, 5 absent, 6 on leave, 7 not clocked in yet */
export type DayType = 1 | 2 | 3 | 4 | 5 | 6 | 7

export interface TeamDay extends TeamFigures {
  daytype: DayType
  /** By the department's name */
  section: Record<string, TeamFigures>
}

export interface OwnDay {
  daytype: DayType
  /** 2 marks unusual working hours */
  manhourtype: 1 | 2
  /** 工时 */
  manhour: number
  upmsAttendanceGroup: AttendanceGroup | null
  upmsAttendance: PunchRecord[]
}

interface Detail {
  title: string
  content: string
}

/** Someone's month; each figure with the days that make it */
export interface OwnMonth {
  averagemanhour: number
  /** 出勤天数 */
  attendanceday: number
  /** 休息天数 */
  rest: number
  restinfo: Detail[]
  /** 迟到 */
  belate: number
  belateinfo: Detail[]
  /** 早退 */
  leaveearly: number
  leaveearlyinfo: Detail[]
  /** 缺卡 */
  lackofcard: number
  lackofcardinfo: Detail[]
  /** 旷工 */
  absenteeism: number
  absenteeisminfo: Detail[]
  /** 外勤 */
  work: number
  workinfo: Detail[]
  /** 加班 */
  overtime: number
  overtimeinfo: Detail[]
  /** 请假 */
  leave: number
  leaveinfo: Detail[]
}

export interface AttendanceStatistics {
  /** The address before the pictures of people */
  imgurl: string
  group: AttendanceGroup | null
  /** The user's 工号 */
  gh: string
  /** By day of the month, then by 工号 */
  aloneStatisticsdayinfo: Record<number, Record<string, OwnDay>>
  aloneStatisticsghinfosum: Record<string, OwnMonth>
  teamStatisticsdayinfo: Record<number, TeamDay>
  teamStatisticsinfo: Partial<TeamFigures>
}

declare module './index' {
  interface Endpoints {
    /** What statistics the user sees ("1" their own, "2" those of the team as well), and the server's time */
    attendance_statisticstype: { type: '1' | '2', time: number }
    attendance_personbygroup: {
      upmsAttendanceGroup: AttendanceGroup | null
      /** Today's */
      upmsAttendance: PunchRecord[]
      upmsEmployeeFiles: AttendanceEmployee | null
      /** The path of their picture */
      upmsEmployeeFilesimage?: string | null
      imgurl: string
      purchaseService?: Pick<ClockMethod, 'fwmc'> | null
    }
    attendance_save: PunchRecord
    attendance_saveimage: PunchRecord
    attendance_update: PunchRecord
    attendance_statisticslist: AttendanceStatistics
    clock_info: { purchaseService?: ClockMethod }
    clock_save: null
  }
}
