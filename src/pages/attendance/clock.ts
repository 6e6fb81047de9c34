import { hasNetwork, listOf } from '@/shared/attendance-group'
import { remindinfo } from '@/shared/config/texts'
import { formatDate } from '@/shared/dates'
import type { AttendanceEmployee, AttendanceGroup, ClockMethod, ClockTitle, PunchRecord } from '@/shared/endpoints/attendance'
import { change, post, Wish } from '@/core/request'
import { deviceId } from '@/phone/device'
import { mayLocate } from '@/phone/location'
import { addressAt, distancesTo, locateOnMap, type MapPoint } from '@/phone/map'
import { onIos } from '@/phone/platform'
import { write } from '@/phone/store'
import { connectedWifi } from '@/phone/wifi'
import { confirm, toast } from '@/shell/feedback'
import { back, isInFront, open } from '@/shell/stack'
import { AttendancePage } from './attendance-page'

declare module '@/phone/store' {
  interface Stored {
    /** The address of the employee's picture; empty without one */
    employeeimage: string
  }
}

const refusals = {
  granted: '',
  refused: '您拒绝了位置授权',
  blocked: onIos ? '您拒绝了位置授权，请在应用设置中手动打开' : '您已经永久拒绝位置权限，请在应用设置中手动打开',
  failed: '拉起位置授权失败',
}

/** 打卡: where the staff clock in and out; the first page of an account for attendance only */
export default class Clock extends AttendancePage {
  title = '打卡'

  /** Nothing until it is known; null for a user without one */
  employee?: AttendanceEmployee | null = undefined
  group: AttendanceGroup | '' = ''
  avatar = ''
  /** Today's */
  record: PunchRecord[] = []
  fwmc: ClockMethod['fwmc'] = '筑邦打卡'

  /** The server's time in milliseconds; 0 until it is known */
  time = 0
  /** How far the server's time is ahead of the running time of this page */
  private ahead = 0

  longitude = 0
  latitude = 0
  address = ''
  wifi = { ssid: '', bssid: '' }
  identifying = ''
  /** 1 away from the places and networks of the group: a punch is field work */
  iswq: 0 | 1 = 1
  /** At work by the network, not by the place */
  iswifi = false

  /** 1 while a punch that was just saved is shown */
  clockstate: 0 | 1 = 0
  clocksucceed: { dklx: string, dksj: PunchRecord['dksj'] } = { dklx: '', dksj: '' }
  private reading?: Promise<void> = undefined
  /** The punch that the user wants; once the day has been read, the next tap means another one. */
  private punch = new Wish()

  /** Whoever comes back may have clocked in on a page above, or gone elsewhere. */
  show() { return this.refresh() }

  /** The phone doesn't count on while it sleeps, and wakes up in other places and on other days. */
  wake() { return isInFront(this) ? this.refresh() : this.statisticscode() }

  /** Reads the day, then finds out where the phone is. */
  refresh() { return this.reading ??= this.read().finally(() => this.reading = undefined) }

  get isReading() { return Boolean(this.reading) }

  private async read() {
    this.statisticscode()
    if (await this.personbygroup()) await this.location2()
  }

  async statisticscode() {
    const reply = await post('attendance_statisticstype')
    if (!reply.ok) return
    this.statisticstype = reply.data.type
    this.ahead = reply.data.time - performance.now()
    this.tick()
  }

  tick() {
    if (this.ahead) this.time = this.ahead + performance.now()
  }

  private async personbygroup(): Promise<boolean> {
    const reply = await post('attendance_personbygroup')
    if (!reply.ok) {
      toast(reply.error)
      return false
    }
    const { upmsAttendanceGroup, upmsAttendance, upmsEmployeeFiles, upmsEmployeeFilesimage, imgurl, purchaseService } = reply.data
    this.group = upmsAttendanceGroup ?? ''
    this.record = upmsAttendance
    this.punch = new Wish()
    this.employee = upmsEmployeeFiles
    this.avatar = upmsEmployeeFilesimage ? imgurl + upmsEmployeeFilesimage : ''
    this.fwmc = purchaseService?.fwmc ?? '筑邦打卡'
    await write('employeeimage', this.avatar)
    return true
  }

  /** Where the phone is, and whether that counts as being at work */
  private async location2() {
    this.iswq = 1
    this.iswifi = false
    toast(refusals[await mayLocate()])
    const point = await locateOnMap()
    Object.assign(this, point)
    this.address = point ? await addressAt(point) : ''
    if (!point || !this.address || !this.group) return
    const isNear = await this.ondistance(this.group, point)
    this.wifi = await connectedWifi() ?? { ssid: '', bssid: '' }
    this.identifying = await deviceId()
    this.iswifi = !isNear && hasNetwork(this.group, this.wifi.bssid)
    this.iswq = isNear || this.iswifi ? 0 : 1
  }

  private async ondistance(group: AttendanceGroup, point: MapPoint): Promise<boolean> {
    const [longitudes, latitudes, radii] = [group.longitude, group.latitude, group.dkfw].map(listOf)
    const places = longitudes.map((longitude, index) => ({ longitude, latitude: latitudes[index] }))
    const distances = await distancesTo(point, places)
    return distances.some((distance, index) => distance <= Number(radii[index]))
  }

  /** A further punch is due today. */
  get isclock() { return this.record.length < (Number(this.group && this.group.bcmc[2]) || 1) * 2 }

  get clocktitle(): ClockTitle { return this.record.length % 2 ? '下班打卡' : '上班打卡' }

  get dklx() { return this.iswq ? '外勤打卡' : this.clocktitle }

  /** When the shift begins or ends for which the next punch is due */
  get due(): string {
    if (!this.group) return ''
    const { sbsj1, xbsj1, sbsj2, xbsj2, sbsj3, xbsj3 } = this.group
    return formatDate([sbsj1, xbsj1, sbsj2, xbsj2, sbsj3, xbsj3][this.record.length] ?? '', 6)
  }

  /** The outside service by which the company clocks in */
  get other() { return { 筑邦打卡: '', 企业微信打卡: '企微打卡', 钉钉打卡: '钉钉打卡' }[this.fwmc] }

  get place() { return this.iswifi ? `${this.wifi.ssid}(${this.wifi.bssid})` : this.address }

  isBound(): boolean {
    if (this.employee === null) toast('未绑定员工档案，请联系管理员！')
    return this.employee !== null
  }

  /** Whether the user may clock in here and now; tells why not. */
  private mayClock(): boolean {
    const obstacle = this.obstacle()
    toast(obstacle)
    // What is missing may be there at the next tap.
    if (!this.address || !this.time) this.refresh()
    return !obstacle && this.isBound()
  }

  private obstacle(): string {
    if (this.isReading) return '正在定位，请稍候！'
    if (!this.address) return '定位失败！'
    if (!this.time) return '请求失败！'
    if (!this.group || !this.employee) return ''
    if (this.iswq) return this.group.wqdk ? '' : '不允许外勤打卡！'
    return this.group.dktj || !listOf(this.group.bssid).length || hasNetwork(this.group, this.wifi.bssid) ? '' : '请连接打卡得wifi！'
  }

  clock() {
    if (!this.mayClock()) return
    if (this.group && this.iswq && (this.group.dkxbz || this.group.dkxpz)) return open('/pages/attendance/clock_outer')
    return this.act(this.save)
  }

  private get now() { return new Date(Math.floor(this.time / 1000) * 1000) }

  /** A punch at this moment; the field page adds what it asks for. */
  attendancejl(): PunchRecord {
    const { employId, gh, xm, rzjg, rzjgId, rzbm, rzbmId, drzw } = this.employee!
    const dksj = this.now.toISOString()
    return {
      employId, gh, xm, rzjg, rzjgId, rzbm, rzbmId, drzw, ...this.group && { groupId: this.group.id, kqz: this.group.mc },
      kqrq: dksj, xq: `星期${'日一二三四五六'[this.now.getDay()]}`, dksj, dkdd: this.place, dkbz: '', dksb: this.identifying, dkjg: '',
    }
  }

  private async save() {
    const reply = await change('attendance_save', { iswq: this.iswq, clocktitle: this.clocktitle, upmsAttendance: this.attendancejl() }, this.punch)
    if (reply.ok) this.succeed(reply.data)
    else this.fail(reply.error)
  }

  /** A punch that was refused shows that the server knows more than this page. */
  private fail(error: string) {
    toast(error)
    this.refresh()
  }

  /** A punch without a reply may have been saved: the day tells. */
  protected unanswered() { return this.refresh() }

  /** Shows a punch that was saved, here or on the field page. */
  succeed(punch: PunchRecord) {
    this.clocksucceed = { dklx: this.dklx, dksj: punch.dksj }
    this.clockstate = 1
    this.record.push(punch)
  }

  /** 更新打卡: moves the last punch to this moment */
  async update(punch: PunchRecord) {
    if (!this.mayClock()) return
    const title = punch.dktype === 2 ? '下班打卡' : '上班打卡'
    if (!await confirm(remindinfo.title, `是否确认将${title}时间由\r\n[${formatDate(punch.dksj, 5)}已打卡]更新为当前时间`)) return
    return this.act(async () => {
      const dkinfo = { ...punch, dksj: this.now.toISOString(), dkdd: this.place }
      const reply = await change('attendance_update', { dkinfo })
      if (!reply.ok) return this.fail(reply.error)
      this.record = this.record.map((one) => one.id === dkinfo.id ? reply.data : one)
      toast('更新打卡成功！')
    })
  }

  /** What the other attendance pages are told */
  get query() { return this.group ? { statisticstype: this.statisticstype, groupid: this.group.id } : { statisticstype: '1', groupid: 0 } }

  /** 查看打卡结果 */
  toStatistics() {
    this.clockstate = 0
    return open('/pages/attendance/clock_statistics', this.query)
  }

  /** The arrow leaves all attendance pages at once: the bar opens one upon the other. */
  back() { back(Infinity) }
}
