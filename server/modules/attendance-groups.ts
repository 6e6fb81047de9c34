/*
 * Lists, opens, saves and deletes the groups whose rules the staff clock in under. The groups live
 * in the state that attendance(company) returns, and the lookups hand out the stored objects
 * themselves, so changing one changes the state. A save builds the fields and the members, checks
 * both, and only then touches any group. It also keeps the earlier state of a changed group in
 * before.
 */
import { newGroup, type OpenGroup } from '../../src/shared/attendance-group'
import type { AttendanceMember } from '../../src/shared/endpoints/attendance-groups'
import type { StoredGroup, StoredMember } from '../people/attendance'
import type { Call, Module } from '../calls/call'
import type { Company } from '../company/company'
import { Refusal } from '../calls/reply'
import { found, idsOf, page } from '../calls/select'
import { attendance, sentGroup } from './attendance'
import { postOf } from '../company/people'

const right = (action: string) => `upms:attendanceGroup:${action}`

function groupWith(company: Company, id: unknown): StoredGroup {
  const group = attendance(company).groups.find((one) => one.id === Number(id))
  if (!group) throw new Refusal('考勤组不存在！')
  return group
}

/** The fields of a save; a list without entries may come as empty text. */
function sentFields(master: Record<string, unknown>): OpenGroup {
  // newGroup() decides which fields exist, so anything else in master is dropped. For lists, ||
  // turns '' into []; for other fields, ?? keeps '', 0 and false as sent and fills in only null or
  // undefined.
  const fields = Object.entries(newGroup()).map(([field, empty]) => [field, Array.isArray(empty) ? master[field] || [] : master[field] ?? empty])
  return Object.fromEntries(fields)
}

function check({ mc, kqrq, kqdd, dkfw, longitude, latitude, wifi, bssid, dktj }: OpenGroup, members: unknown[]) {
  if (!mc) throw new Refusal('请输入考勤组名称！')
  if (!members.length) throw new Refusal('请选择参与人员！')
  if (!kqrq) throw new Refusal('请选择考勤时间！')
  if (!kqdd.length) throw new Refusal('请选择考勤地点！')
  if (!dktj && !wifi.length) throw new Refusal('请选择考勤WIFI！')
  // The four lists run in parallel by index: two entries in kqdd need two radii, two longitudes
  // and two latitudes, each above 0. Text such as '300' passes, because Number converts it first.
  const isWhole = [dkfw, longitude, latitude].every((list) => list.length === kqdd.length && list.every((value) => Number(value) > 0))
  if (!isWhole || wifi.length !== bssid.length) throw new Refusal('考勤地点或考勤WIFI不完整！')
}

/** Those who stay, and those who were sent: what an employee's file says of them counts. */
function membersOf({ staff, newId }: Company, known: StoredMember[], dets: AttendanceMember[], removed: number[]): StoredMember[] {
  const sent = new Set(dets.map(({ employId }) => employId))
  // An employee who was sent again loses the stored line here, so that the sent one replaces it
  // instead of standing beside it.
  const staying = known.filter(({ id, employId }) => !removed.includes(id) && !sent.has(employId))
  return [...staying, ...dets.map((sent): StoredMember => {
    const employee = staff.find(({ employId }) => employId === sent.employId)
    if (!employee) throw new Refusal(`${sent.xm}没有员工档案！`)
    // A line without an id gets a new one. The post comes from the staff file; only id, rowno and
    // sm are taken from what was sent.
    return { id: Number(sent.id) || newId(), rowno: sent.rowno, employId: employee.employId, ...postOf(employee), sm: sent.sm }
  })]
}

function save({ body: { master, slaves }, company, session, trace }: Call) {
  const { groups } = attendance(company)
  const id = master.id || trace.id
  const known = id ? groupWith(company, id) : undefined
  // The endpoint admits holders of either right, so the one that fits is asked for here, once it
  // is known whether the group exists.
  session.need(right(known ? 'update' : 'create'))
  const group = sentFields(master)
  const members = membersOf(company, known?.members ?? [], slaves.dets, idsOf(slaves.removeIds))
  check(group, members)
  // Everyone clocks in under one set of rules: who joins a group leaves the one before.
  const joined = new Set(members.map(({ employId }) => employId))
  // Must stay behind check and membersOf: a refusal after this step would leave the other groups
  // short of members.
  for (const other of groups) if (other !== known) other.members = other.members.filter(({ employId }) => !joined.has(employId))
  // Copies the group before Object.assign overwrites it. The copy is marked as ending at today's
  // midnight by the server's clock, so the new rules count for the whole of today.
  const before = known && [...known.before ?? [], { until: new Date().setHours(0, 0, 0, 0), group: { ...known } }]
  const saved: StoredGroup = { ...group, members, before, id: known?.id ?? company.newId() }
  if (known) Object.assign(known, saved)
  else groups.unshift(saved)
  trace.id = saved.id
  return { id: saved.id }
}

export default {
  attendancegroup_list: {
    right: right('read'),
    run: ({ body, company }) => page(attendance(company).groups.map(sentGroup).filter(({ mc }) => found({ mc }, body.search, ['mc'])), body),
  },
  attendancegroup_infobyid: {
    right: right('read'),
    run({ body, company }) {
      const group = groupWith(company, body.id)
      return { upmsAttendanceGroup: sentGroup(group), upmsAttendancePerson: group.members }
    },
  },
  attendancegroup_save: { right: [right('create'), right('update')], run: save },
  attendancegroup_del: {
    right: right('delete'),
    run({ body, company }) {
      // Finds all groups first, so one unknown id refuses the deletion as a whole. The filter
      // below compares by identity, which works because groupWith returns the stored objects.
      const removed = idsOf(body.ids).map((id) => groupWith(company, id))
      const kept = attendance(company)
      kept.groups = kept.groups.filter((group) => !removed.includes(group))
    },
  },
} satisfies Module
