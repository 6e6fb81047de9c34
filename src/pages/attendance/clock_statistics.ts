import { weeksOf, type ChosenDay } from '@/components/AttendanceCalendar'
import type { AttendanceStatistics, OwnDay, TeamDay } from '@/shared/endpoints/attendance'
import { post } from '@/core/request'
import { session } from '@/core/session'
import type { EmployeeFile } from '@/shared/session-record'
import { toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'
import { open } from '@/shell/stack'
import { AttendancePage } from './attendance-page'
import { count } from './exceptions'

const irregular = ({ belateinfo, leaveearlyinfo, lackofcardinfo, absenteeisminfo }: TeamDay) =>
  [belateinfo, leaveearlyinfo, lackofcardinfo, absenteeisminfo].some(count)
const teamFlag = (day?: TeamDay) => day && irregular(day) ? 5 : day?.daytype ?? 0
const ownFlag = (day?: OwnDay) => day?.manhourtype === 2 ? 5 : day?.daytype ?? 0

/** 打卡统计: a month of the user or of their team */
export default class ClockStatistics extends AttendancePage {
  title = '打卡统计'
  /** 1 the team, 2 the user */
  tabtype: 1 | 2 = 1
  year = 0
  month = 0
  day = 0
  /** Folded, the calendar ends with the week of this day; 0 while it is open. */
  lastShown = 0

  state: 'loading' | 'error' | 'done' = 'loading'
  /** Those of the shown month, none until they are there. The pages above begin with them. */
  statistics: Partial<AttendanceStatistics> = {}
  employee?: EmployeeFile | null = undefined
  private loads = 0

  load(query: Query) {
    super.load(query)
    this.tabtype = this.statisticstype === '2' ? 1 : 2
    this.employee = this.below?.employee ?? session()?.upmsEmployeeFiles
    const today = new Date()
    Object.assign(this, { year: today.getFullYear(), month: today.getMonth() + 1, day: today.getDate(), lastShown: today.getDate() })
    return this.initialize()
  }

  async initialize() {
    const load = ++this.loads
    const { statisticstype: type, year, month, groupid } = this
    Object.assign(this, { state: 'loading', statistics: {} })
    const reply = await post('attendance_statisticslist', { type, year, month, groupid })
    if (load !== this.loads) return
    this.state = reply.ok ? 'done' : 'error'
    if (reply.ok) this.statistics = reply.data
    else toast(reply.error)
  }

  get isTeam() { return this.tabtype === 1 }

  private teamDayOf(day: number) { return this.statistics.teamStatisticsdayinfo?.[day] }
  private ownDayOf(day: number) { return this.statistics.aloneStatisticsdayinfo?.[day]?.[this.statistics.gh!] }

  /** One flag for each day of the month, at the place of its number */
  get flaginfo(): number[] {
    return Array.from({ length: 32 }, (_, day) => this.isTeam ? teamFlag(this.teamDayOf(day)) : ownFlag(this.ownDayOf(day)))
  }

  /** The figures above the calendar */
  get summary() {
    const { teamStatisticsinfo: team, aloneStatisticsghinfosum, gh } = this.statistics
    if (this.isTeam) return { '平均工时(小时)': team?.averagemanhour ?? 0, '迟到(人)': count(team?.belateinfo), '早退(人)': count(team?.leaveearlyinfo) }
    const own = aloneStatisticsghinfosum?.[gh!]
    return { '平均工时(小时)': own?.averagemanhour ?? 0, '迟到(次)': own?.belate ?? 0, '早退(次)': own?.leaveearly ?? 0 }
  }

  get ownDay() { return this.isTeam ? undefined : this.ownDayOf(this.day) }
  get teamDay() { return this.isTeam ? this.teamDayOf(this.day) : undefined }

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

  /** The weeks of the calendar that show */
  get weeks(): number {
    return Math.floor(weeksOf(this).findIndex(({ isOwn, day }) => isOwn && day === this.lastShown) / 7) + 1 || 6
  }

  onpackup() { this.lastShown = this.lastShown ? 0 : this.day }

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
