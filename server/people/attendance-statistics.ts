/*
 * Judges what each day was for each person, from their punches, their leave and the shifts of
 * their group, and adds the judged days up into figures for a day, a person and the team.
 * `monthOf` has every person judged once per day and draws all its figures from these same
 * results, so they agree with each other. The outcome also depends on the clock: what is still
 * missing today isn't held against anybody yet.
 */
import { formatDate } from '../../src/shared/dates'
import type { AttendancePerson, DayType, OwnDay, OwnMonth, PunchRecord, TeamDay, TeamFigures } from '../../src/shared/endpoints/attendance'
import { rounded } from '../../src/shared/numbers'
import { daysOf, groupOn, isWorkday, minutesOf, shiftsOf, weekday, type StoredGroup, type StoredPunch } from './attendance'
import type { Bill } from '../company/bill-store'

/**
 * These names become keys of the answers, both plain and with `info` appended. `rest` stands apart
 * because only a person's month reports it, not the team figures.
 */
const exceptions = ['belate', 'leaveearly', 'lackofcard', 'absenteeism', 'work', 'overtime', 'leave'] as const
type Mark = typeof exceptions[number] | 'rest'

/** What a day was like for someone: each irregularity with what is to say about it */
interface JudgedDay {
  midnight: number
  person: AttendancePerson
  group: StoredGroup | undefined
  /**
   * 1 to 3 is a day with punches, by the number of shifts; 4 is free, 5 absent, 6 on leave, and 7
   * is today without a punch so far.
   */
  daytype: DayType
  manhour: number
  punches: PunchRecord[]
  marks: Partial<Record<Mark, string>>
}

/**
 * The punches have to be in order of time: `judge` takes the first of a day to find the group, and
 * `hoursOf` pairs neighbours.
 */
export interface Member {
  person: AttendancePerson
  /** The group in which somebody has clocked in; without a punch that in which they are */
  groupOf: (punch?: StoredPunch) => StoredGroup | undefined
  /** Nobody waits for those who have left the company. */
  isThere: boolean
  /** Those of the month */
  punches: StoredPunch[]
  /** The 请假条 that are in force */
  leave: Bill[]
}

const dayLength = 86_400_000

/** The hours between clocking in and out. The rest of a single shift doesn't count. */
function hoursOf(punches: StoredPunch[], group?: StoredGroup): number {
  const [from, to] = group?.xxsjc && group.xxsjd ? [minutesOf(group.xxsjc), minutesOf(group.xxsjd)] : [0, 0]
  const minutes = punches.reduce((sum, { dktype, dksj }, index) => {
    const before = punches[index - 1]
    // Only a clock-out (2) directly after a clock-in (1) adds time. The rest is taken off only if
    // the pair spans all of it: with a rest from 12:00 to 13:00, 9:00 to 18:00 gives 540 - 60 =
    // 480 minutes, while 12:30 to 18:00 keeps its full 330.
    if (dktype !== 2 || before?.dktype !== 1) return sum
    const rests = minutesOf(before.dksj) <= from && minutesOf(dksj) >= to
    return sum + (dksj - before.dksj) / 60_000 - (rests ? to - from : 0)
  }, 0)
  return rounded(minutes / 60, 1)
}

/** Compares the punches of a day with the shifts of the group. Where work has no fixed hours, nobody is late. */
function marksOf(punches: StoredPunch[], group: StoredGroup | undefined, isOver: boolean): JudgedDay['marks'] {
  // Work outside is marked before the group is looked at, so it also shows for people without a
  // group or without fixed hours.
  const marks: JudgedDay['marks'] = punches.some(({ dkjg }) => dkjg === '外勤') ? { work: punches.find(({ dkjg }) => dkjg === '外勤')!.dkdd } : {}
  if (!group || group.kqzd === '自由制') return marks
  const shifts = shiftsOf(group)
  // The punch closest to the due minute, if it is less than three hours away, else undefined. For
  // a shift from 9:00 (540), punches at 8:50 and 9:20 yield 530, so nobody is late.
  const nearest = (kind: 1 | 2, due: number) => punches.filter(({ dktype }) => dktype === kind).map(({ dksj }) => minutesOf(dksj))
    .filter((minute) => Math.abs(minute - due) < 180).toSorted((a, b) => Math.abs(a - due) - Math.abs(b - due))[0]
  // There is one text for each kind of mark, so a later shift replaces what an earlier one has
  // set.
  for (const [index, [from, to]] of shifts.entries()) {
    const [came, left] = [nearest(1, from), nearest(2, to)]
    if (came !== undefined && came > from) marks.belate = `迟到${came - from}分钟`
    if (left !== undefined && left < to) marks.leaveearly = `早退${to - left}分钟`
    // Overtime needs more than an hour after the last shift: with an end at 18:00, leaving at
    // 19:00 gives none and 19:30 gives 1.5 hours.
    if (left !== undefined && left > to + 60 && index === shifts.length - 1) marks.overtime = `加班${rounded((left - to) / 60, 1)}小时`
    // Until the day is over the punch may still come. If both are missing, the one for coming is
    // named.
    if (isOver && (came === undefined || left === undefined)) marks.lackofcard = came === undefined ? '上班缺卡' : '下班缺卡'
  }
  return marks
}

/**
 * The order of the cases matters: punches outweigh leave, and leave outweighs a free day, so
 * whoever works on a day off has still worked.
 */
function judge({ person, groupOf, isThere, punches, leave }: Member, midnight: number): JudgedDay {
  const date = formatDate(midnight, 3)
  const isToday = date === formatDate(Date.now(), 3)
  const own = punches.filter(({ dksj }) => dksj >= midnight && dksj < midnight + dayLength)
  const known = groupOf(own[0])
  const group = known && groupOn(known, midnight)
  const day = { midnight, person, group, punches: own, manhour: 0, marks: {} }
  const slip = leave.find(({ header }) => header.kssj <= date && date <= header.jssj)
  if (own.length) {
    // Without a group the day counts as one shift, which keeps it among the worked types.
    const shifts = group ? shiftsOf(group).length as 1 | 2 | 3 : 1
    // Who is away for a part of the day is neither late nor missing then.
    const marks = slip ? { ...marksOf(own, undefined, !isToday), leave: slip.header.qjlx } : marksOf(own, group, !isToday)
    return { ...day, daytype: shifts, manhour: hoursOf(own, group), marks }
  }
  if (slip) {
    const { gh, xm, rzjg, rzbm, drzw, qjlx } = slip.header
    // Stands in the list in place of a punch and carries the id of the leave slip; the day's hours
    // stay 0.
    const entry: PunchRecord = {
      employId: '', gh, xm, rzjg, rzjgId: '', rzbm, rzbmId: '', drzw, kqrq: midnight, xq: `星期${weekday(midnight)}`, dksj: midnight,
      dkdd: '', dkbz: '', dksb: slip.id, dkjg: '请假',
    }
    return { ...day, daytype: 6, punches: [entry], marks: { leave: qjlx } }
  }
  if (!group || !isThere || !isWorkday(group, midnight)) return { ...day, daytype: 4, marks: { rest: '休息' } }
  return isToday ? { ...day, daytype: 7 } : { ...day, daytype: 5, marks: { absenteeism: '全天未打卡' } }
}

/**
 * Days without hours don't pull the average down: 8, 0 and 6 give 7. With no such days it is 0
 * instead of a division by zero.
 */
const average = (days: JudgedDay[]) => {
  const worked = days.filter(({ manhour }) => manhour)
  return worked.length ? rounded(worked.reduce((sum, { manhour }) => sum + manhour, 0) / worked.length, 1) : 0
}
const worked = ({ daytype }: JudgedDay) => daytype <= 3
const isIrregular = ({ marks }: JudgedDay) => Boolean(marks.belate || marks.leaveearly || marks.lackofcard)

type Sent = (group: StoredGroup) => NonNullable<OwnDay['upmsAttendanceGroup']>

function ownDay(day: JudgedDay, sent: Sent): OwnDay {
  const { daytype, group, manhour, punches } = day
  return { daytype, manhourtype: isIrregular(day) ? 2 : 1, manhour, upmsAttendanceGroup: group ? sent(group) : null, upmsAttendance: punches }
}

/** Someone's month, with the days behind each figure */
function ownMonth(days: JudgedDay[]): OwnMonth {
  // Each mark yields two entries, the number of days under its name and the days themselves under
  // the name with `info`.
  const marked = (['rest', ...exceptions] as const).flatMap((mark) => {
    const details = days.filter(({ marks }) => marks[mark])
      .map(({ midnight, marks }) => ({ title: `${formatDate(midnight, 4)} 星期${weekday(midnight)}`, content: marks[mark] }))
    return [[mark, details.length], [`${mark}info`, details]]
  })
  return { averagemanhour: average(days), attendanceday: days.filter(worked).length, ...Object.fromEntries(marked) }
}

/** The figures of some people, for one day or more */
function teamFigures(days: JudgedDay[]): TeamFigures {
  // Keyed by `gh`, so somebody who was late on three days of the month appears once.
  const people = (chosen: (day: JudgedDay) => unknown) => Object.fromEntries(days.filter(chosen).map(({ person }) => [person.gh, person]))
  const marked = exceptions.map((mark) => [`${mark}info`, people(({ marks }) => marks[mark])])
  // `headcount` holds those who were expected, so absentees and those still awaited today are in
  // it.
  return {
    averagemanhour: average(days), realitycount: people(worked), headcount: people(({ daytype }) => daytype !== 4 && daytype !== 6),
    ...Object.fromEntries(marked),
  }
}

function teamDay(days: JudgedDay[]): TeamDay {
  const departments = [...new Set(days.map(({ person }) => person.rzbm))]
  // Counts only if nobody has worked: 7 while somebody may still come, otherwise 4, even if people
  // were absent.
  const open = days.some(({ daytype }) => daytype === 7) ? 7 : 4
  return {
    ...teamFigures(days), daytype: days.some(worked) ? 1 : open,
    section: Object.fromEntries(departments.map((name) => [name, teamFigures(days.filter(({ person }) => person.rzbm === name))])),
  }
}

/** A month of some people: day by day, one by one and together */
export function monthOf(members: Member[], year: number, month: number, sent: Sent) {
  const days = daysOf(year, month).map((midnight) => members.map((member) => judge(member, midnight)))
  // `daysOf` begins with the first of the month and leaves no gaps, so index + 1 is the day of the
  // month.
  const byDay = <T>(make: (judged: JudgedDay[]) => T) => Object.fromEntries(days.map((judged, index) => [index + 1, make(judged)]))
  return {
    aloneStatisticsdayinfo: byDay((judged) => Object.fromEntries(judged.map((day) => [day.person.gh, ownDay(day, sent)]))),
    aloneStatisticsghinfosum: Object.fromEntries(members.map(({ person }, index) => [person.gh, ownMonth(days.map((judged) => judged[index]))])),
    teamStatisticsdayinfo: byDay(teamDay),
    teamStatisticsinfo: teamFigures(days.flat()),
  }
}
