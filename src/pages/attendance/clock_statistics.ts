import { weeksOf, type ChosenDay } from '@/components/AttendanceCalendar'
import type { AttendanceStatistics, OwnDay, TeamDay } from '@/core/endpoints/attendance'
import { post } from '@/core/request'
import { session, type EmployeeFile } from '@/core/session'
import { toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'
import { open } from '@/shell/stack'
import { AttendancePage } from './attendance-page'

const count = (people: object | undefined) => Object.keys(people ?? {}).length

const irregular = ({ belateinfo, leaveearlyinfo, lackofcardinfo, absenteeisminfo }: TeamDay) =>
  [belateinfo, leaveearlyinfo, lackofcardinfo, absenteeisminfo].some(count)
const teamFlag = (day: TeamDay) => irregular(day) ? 5 : day.daytype
const ownFlag = (day: OwnDay) => day.manhourtype === 2 ? 5 : day.daytype

/** One flag for each day of a month, at the place of its number */
function flagsOf<T>(days: Record<number, T>, flagOf: (day: T) => number): number[] {
  return Array.from({ length: 32 }, (_, day) => days[day] ? flagOf(days[day]) : 0)
}

/** 打卡统计: a month of the user or of their team */
export default class ClockStatistics extends AttendancePage implements AttendanceStatistics {
  title = '打卡统计'
  /** 1 the team, 2 the user */
  tabtype: 1 | 2 = 1
  year = 0
  month = 0
  day = 0
  isFolded = true

  // The pages above read these.
  imgurl = ''
  group: AttendanceStatistics['group'] = null
  gh = ''
  aloneStatisticsdayinfo: AttendanceStatistics['aloneStatisticsdayinfo'] = {}
  aloneStatisticsghinfosum: AttendanceStatistics['aloneStatisticsghinfosum'] = {}
  teamStatisticsdayinfo: AttendanceStatistics['teamStatisticsdayinfo'] = {}
  teamStatisticsinfo: AttendanceStatistics['teamStatisticsinfo'] = {}
  employee?: EmployeeFile | null = undefined
  private loads = 0

  load(query: Query) {
    super.load(query)
    this.tabtype = this.statisticstype === '2' ? 1 : 2
    this.employee = this.below?.employee ?? session()?.upmsEmployeeFiles
    const today = new Date()
    Object.assign(this, { year: today.getFullYear(), month: today.getMonth() + 1, day: today.getDate() })
    return this.initialize()
  }

  async initialize() {
    const load = ++this.loads
    const { statisticstype: type, year, month, groupid } = this
    const reply = await post('attendance_statisticslist', { type, year, month, groupid })
    if (load !== this.loads) return
    if (!reply.ok) return toast(reply.error)
    const { imgurl, group, gh, aloneStatisticsdayinfo, aloneStatisticsghinfosum, teamStatisticsdayinfo, teamStatisticsinfo } = reply.data
    Object.assign(this, { imgurl, group, gh, aloneStatisticsdayinfo, aloneStatisticsghinfosum, teamStatisticsdayinfo, teamStatisticsinfo })
  }

  get isTeam() { return this.tabtype === 1 }

  get flaginfo(): number[] {
    if (this.isTeam) return flagsOf(this.teamStatisticsdayinfo, teamFlag)
    const own = Object.entries(this.aloneStatisticsdayinfo).flatMap(([day, people]) => people[this.gh] ? [[day, people[this.gh]!]] : [])
    return flagsOf<OwnDay>(Object.fromEntries(own), ownFlag)
  }

  /** The figures above the calendar */
  get summary() {
    const { averagemanhour = 0, belateinfo, leaveearlyinfo } = this.teamStatisticsinfo
    if (this.isTeam) return { '平均工时(小时)': averagemanhour, '迟到(人)': count(belateinfo), '早退(人)': count(leaveearlyinfo) }
    const own = this.aloneStatisticsghinfosum[this.gh]
    return { '平均工时(小时)': own?.averagemanhour ?? 0, '迟到(次)': own?.belate ?? 0, '早退(次)': own?.leaveearly ?? 0 }
  }

  get ownDay(): OwnDay | undefined { return this.isTeam ? undefined : this.aloneStatisticsdayinfo[this.day]?.[this.gh] }
  get teamDay(): TeamDay | undefined { return this.isTeam ? this.teamStatisticsdayinfo[this.day] : undefined }

  /** How many of those expected have clocked in on the chosen day */
  get attendance() { return { came: count(this.teamDay?.realitycount), expected: count(this.teamDay?.headcount) } }

  get dayFigures() {
    const { lackofcardinfo, belateinfo, leaveearlyinfo } = this.teamDay ?? {}
    return { 缺卡: count(lackofcardinfo), 迟到: count(belateinfo), 早退: count(leaveearlyinfo) }
  }

  get sections() {
    return Object.entries(this.teamDay?.section ?? {})
      .map(([name, { realitycount, headcount, averagemanhour }]) => ({ name, came: count(realitycount), expected: count(headcount), averagemanhour }))
  }

  /** The weeks of the calendar that show: folded, those up to the chosen day */
  get weeks(): number {
    if (!this.isFolded) return 6
    return Math.floor(weeksOf(this).findIndex(({ isOwn, day }) => isOwn && day === this.day) / 7) + 1 || 6
  }

  getResult({ lunar }: ChosenDay) { if (lunar) this.day = lunar.cDay }

  slidedata({ year, month }: { year: number, month: string }) {
    Object.assign(this, { year, month: Number(month) })
    return this.initialize()
  }

  /** The month behind the figures */
  toMonth() { return open(this.isTeam ? '/pages/attendance/month_statistics' : '/pages/attendance/collect_statistics') }
  toDay() { return open('/pages/attendance/month_statistics', { type: 2 }) }
  toDepartment(rzbm: string) { return open('/pages/attendance/month_statistics', { type: 3, rzbm }) }

  /** The slip of a day of leave */
  toLeave() {
    const entry = this.ownDay?.upmsAttendance.findLast(({ dkjg }) => dkjg === '请假')
    return open('/pages/leave/add_leave', { id: entry?.dksb ?? 0 })
  }
}
