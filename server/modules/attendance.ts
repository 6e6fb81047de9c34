/*
 * Takes the punches of the staff, works out their month and keeps the method by which a company
 * clocks in. Groups, punches and method are one state per company, reached through
 * attendance(company) and changed in place. A punch goes from the user's employee to their group
 * and to today's punches, whose number decides whether it begins or ends a shift and whether there
 * is room for it. The statistics read the same punches, together with leave bills and staff files,
 * and hand them to monthOf.
 */
import { formatDate } from '../../src/shared/dates'
import type { AttendanceGroup, AttendanceStatistics, ClockMethod, PunchRecord } from '../../src/shared/endpoints/attendance'
import { employeeOf, shiftsOf, weekday, type StoredGroup, type StoredPunch } from '../people/attendance'
import { monthOf, type Member } from '../people/attendance-statistics'
import type { Body, Call, Module } from '../calls/call'
import type { Company } from '../company/company'
import type { Employee } from '../company/records'
import { perCompany } from '../company/per-company'
import { forbidden, Refusal } from '../calls/reply'
import { readJson } from '../calls/sent'
import { sampleAttendance } from '../data/attendance'
import { avatars } from '../company/users'
import { domain } from '../company/file-store'

/** 考勤组, punches and the way in which the staff clock in */
export const attendance = perCompany(sampleAttendance)

const minute = 60_000

/**
 * Takes the first group that has the employee as a member. An employee without a group gives
 * undefined, and callers have to cope with that.
 */
export const groupOf = (company: Company, employee?: Employee): StoredGroup | undefined =>
  attendance(company).groups.find(({ members }) => members.some(({ employId }) => employId === employee?.employId))

/** A group on its way to the app: its lists go as JSON text, and those of a group without networks are empty. */
export function sentGroup({ members: _members, before: _before, ...group }: StoredGroup): AttendanceGroup {
  // With no networks, the text is '' and not '[]'. The places have no such case, so an empty list
  // of theirs would go out as '[]'.
  const text = (list: unknown[]) => JSON.stringify(list)
  const networks = (list: string[]) => list.length ? text(list) : ''
  return {
    ...group, kqdd: text(group.kqdd), dkfw: text(group.dkfw), longitude: text(group.longitude), latitude: text(group.latitude),
    wifi: networks(group.wifi), bssid: networks(group.bssid),
  }
}

function pictureOf(company: Company, employee: Pick<Employee, 'gh'>): string | null {
  const user = company.users.find((one) => one.employee?.gh === employee.gh)
  // Cuts the domain off the front, since the replies send it separately as imgurl. Without a user
  // or an avatar the result is null.
  return (user && avatars(company).get(user.userId)?.slice(domain.length)) ?? null
}

/**
 * Keeps the order in which punches were stored. Callers rely on it: the parity of the length tells
 * the next kind of punch, and at(-1) is the latest one.
 */
const todaysPunches = (company: Company, { gh }: Employee) => attendance(company).punches
  .filter((punch) => punch.gh === gh && formatDate(punch.dksj, 3) === formatDate(Date.now(), 3))

/** Who is responsible for a group, or for all groups, sees the team as well. */
const leads = ({ session }: Call, group?: StoredGroup) =>
  session.can('upms:attendanceGroup:read') || Boolean(group && group.fzr === session.user.employee?.xm)

function clockingEmployee({ session: { user } }: Call): Employee {
  if (!user.employee) throw new Refusal('未绑定员工档案，请联系管理员！')
  return user.employee
}

/** The phone carries the server's time on; a clock that has stopped must not decide. */
function checkedTime(sent: unknown): number {
  const time = new Date(sent as string).getTime()
  // Written as a negated "less than" so that an unreadable time is refused as well: it gives NaN,
  // and NaN < 300000 is false. The limit holds in both directions, and a difference of exactly
  // five minutes is already too much.
  if (!(Math.abs(time - Date.now()) < 5 * minute)) throw new Refusal('打卡时间有误，请刷新后重试！')
  return time
}

/**
 * The group decides whether punches from outside are allowed at all, and whether they need a note,
 * a photo or both. A note of nothing but spaces counts as missing.
 */
function checkOutside(group: StoredGroup, { dkbz }: Body, photos: number) {
  if (!group.wqdk) throw new Refusal('不允许外勤打卡！')
  if (group.dkxbz && !String(dkbz ?? '').trim()) throw new Refusal('外勤打卡需填写备注！')
  if (group.dkxpz && !photos) throw new Refusal('外勤打卡需拍照！')
}

/** Saves a punch of the user themselves. */
function punch(call: Call, sent: Body, clocktitle: unknown, outside: boolean): StoredPunch {
  const { company, files } = call
  const employee = clockingEmployee(call)
  const group = groupOf(company, employee)
  const today = todaysPunches(company, employee)
  if (group && outside) checkOutside(group, sent, Object.keys(files).length)
  // Each shift takes two punches, so a group with two shifts allows four a day. Without a group
  // one shift is assumed, which makes two.
  if (today.length >= (group ? shiftsOf(group).length : 1) * 2) throw new Refusal('今天的打卡已完成！')
  // The same punch may come twice when its reply was lost.
  if (clocktitle !== (today.length % 2 ? '下班打卡' : '上班打卡')) throw new Refusal('打卡记录已更新，请刷新后重试！')
  // Last check that can refuse; nothing has been stored up to here. An even count so far means the
  // start of a shift, so after one punch a repeated 上班打卡 has already been turned away.
  const dksj = checkedTime(sent.dksj)
  // The id and name of the group are written into the punch, so the statistics can still find the
  // group it was made under after the employee has moved to another.
  const saved: StoredPunch = {
    ...employeeOf(company, employee), id: company.newId(), ...group && { groupId: group.id, kqz: group.mc }, kqrq: dksj, xq: `星期${weekday(dksj)}`, dksj,
    dkdd: String(sent.dkdd ?? ''), dkbz: String(sent.dkbz ?? ''), dksb: String(sent.dksb ?? ''), dkjg: outside ? '外勤' : '正常', dktype: today.length % 2 ? 2 : 1,
  }
  attendance(company).punches.push(saved)
  for (const file of Object.values(files)) company.files.add(file)
  return saved
}

/** Only the last punch of the day can be moved to the present time. */
function update(call: Call): StoredPunch {
  const dkinfo: PunchRecord = call.body.dkinfo
  // Comparing with the last punch keeps a phone that shows an outdated list from moving an earlier
  // one. Object.assign then changes the stored punch itself, with its new time under the same
  // five-minute limit.
  const last = todaysPunches(call.company, clockingEmployee(call)).at(-1)
  if (!last || last.id !== dkinfo.id) throw new Refusal('只能更新今天最后一次打卡！')
  return Object.assign(last, { dksj: checkedTime(dkinfo.dksj), dkdd: String(dkinfo.dkdd) })
}

function statistics(call: Call): AttendanceStatistics {
  const { body, company, session: { user: { employee } } } = call
  const { groups, punches } = attendance(company)
  const group = groups.find(({ id }) => id === Number(body.groupid))
  const isTeam = String(body.type) === '2'
  if (isTeam && !leads(call, group)) throw forbidden()
  const [year, month] = [Number(body.year), Number(body.month)]
  // A team means the members of the asked group. Otherwise it is the user alone, or nobody when no
  // employee is linked to the user.
  const shown = isTeam && group ? group.members : employee ? [employee] : []
  const leave = company.bills.effective('leave')
  const members = shown.map((member): Member => {
    // Members may outlive their staff file. Then the gh, xm and rzbm kept in the group are used,
    // and isThere is false.
    const employee = company.staff.find((one) => one.gh === member.gh)
    const { gh, xm, rzbm } = employee ?? member
    return {
      person: { gh, xm, rzbm, avatar: pictureOf(company, { gh }) }, isThere: Boolean(employee?.qy),
      // A punch counts under the group it was made in. Without a punch, or when that group has
      // been deleted, the employee's present group applies.
      groupOf: (punch) => groups.find(({ id }) => id === punch?.groupId) ?? groupOf(company, employee),
      punches: punches.filter((one) => one.gh === gh), leave: leave.filter(({ header }) => header.gh === gh),
    }
  })
  return { imgurl: domain, group: group ? sentGroup(group) : null, gh: employee?.gh ?? '', ...monthOf(members, year, month, sentGroup) }
}

/** Only who may change the method learns its ids. An AppSecret is read by nobody: it can just be replaced. */
function method({ company, session }: Call): { purchaseService?: ClockMethod } {
  const { method } = attendance(company)
  if (!method) return {}
  const isOpen = method.fwmc !== '钉钉打卡' && session.can('upms:attendanceGroup:holiday')
  // Blanks the secret in a copy; doing so on method itself would erase the stored one.
  return { purchaseService: isOpen ? method : { ...method, secret: '' } }
}

const right = 'upms:attendance:read'

export default {
  attendance_statisticstype: {
    right, run: (call) => ({ type: leads(call, groupOf(call.company, call.session.user.employee)) ? '2' : '1', time: Date.now() }),
  },
  attendance_personbygroup: {
    right,
    run({ company, session: { user: { employee } } }) {
      const group = groupOf(company, employee)
      const { method } = attendance(company)
      return {
        upmsAttendanceGroup: group ? sentGroup(group) : null, upmsAttendance: employee ? todaysPunches(company, employee) : [],
        upmsEmployeeFiles: employee ? employeeOf(company, employee) : null, upmsEmployeeFilesimage: employee ? pictureOf(company, employee) : null,
        imgurl: domain, purchaseService: method ? { fwmc: method.fwmc } : null,
      }
    },
  },
  attendance_save: { right, run: (call) => punch(call, call.body.upmsAttendance, call.body.clocktitle, Boolean(call.body.iswq)) },
  /** A punch with photos is always one from outside; its fields come encoded, as part of a form. */
  attendance_saveimage: {
    right,
    // The fields are decoded before punch sees them, and the fixed true sends them through the
    // rules for outside, whatever the form says.
    run: (call) => punch(call, readJson(decodeURIComponent(call.body.upmsAttendance)), decodeURIComponent(call.body.clocktitle), true),
  },
  attendance_update: { right, run: update },
  attendance_statisticslist: { right, run: statistics },
  clock_info: { right: 'upms:attendanceGroup:read', run: method },
  clock_save: {
    right: 'upms:attendanceGroup:holiday',
    run({ body: { master }, company }) {
      const kept = attendance(company)
      const { fwmc, bdid, appkey, secret, sm } = master as ClockMethod
      if (!['筑邦打卡', '企业微信打卡', '钉钉打卡'].includes(fwmc)) throw new Refusal('请选择打卡方式！')
      // Readers may have been sent an empty secret, so saving it back empty keeps the stored one.
      // That holds only for the same fwmc: a change of method drops the old secret.
      const known = kept.method?.fwmc === fwmc ? kept.method.secret : ''
      kept.method = { id: kept.method?.id ?? company.newId(), fwmc, bdid, appkey, secret: secret || known, sm }
    },
  },
} satisfies Module
