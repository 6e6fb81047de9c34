/*
 * Edits one attendance group together with its members. What is read passes through fill, which
 * turns the stored texts of places and networks into lists; the pages above then change group and
 * person directly, and the getters sum these up for the screen. On saving, check names the first
 * thing that is missing, body builds the request and adopt keeps the id of the reply.
 */
import { listOf, networkLists, newGroup, placeLists } from '@/shared/attendance-group'
import { formatDate } from '@/shared/dates'
import type { AttendanceMember } from '@/shared/endpoints/attendance-groups'
import type { Id } from '@/shared/id'
import { unchosen } from '@/shared/input'
import { change, post } from '@/core/request'
import { jurisdiction } from '@/core/session'
import { checkTexts } from '@/core/validator'
import { Editor, type Values } from '@/families/editor/editor'
import { toast } from '@/shell/feedback'

type Rule = 'dktj' | 'wqdk' | 'dkxpz' | 'sspz' | 'dkxbz'

/** The first of some names, and how many there are */
function summary([first = '', ...others]: string[]): string {
  const name = first.length > 10 ? `${first.slice(0, 10)}...` : first
  // The number includes the first name: three places give 一号仓等3个. An empty list gives an empty
  // text.
  return others.length ? `${name}等${others.length + 1}个` : name
}

/** 新增、编辑考勤组. The pages above write the group's times, places, networks and members into it. */
export default class AttendanceGroupEditor extends Editor {
  name = '考勤组'
  protected replyField = 'upmsAttendanceGroup'
  group = newGroup()
  person = {
    list: [] as AttendanceMember[],
    /** Members that the next save removes */
    delid: [] as Id[],
  }

  get id() { return this.group.id }
  protected get blocks() { return [this.group, this.person] }

  get personname() {
    const [first] = this.person.list
    return first ? `${first.xm}等${this.person.list.length}人` : unchosen
  }

  get kqtime() {
    const { kqrq, sbsj1, xbsj1 } = this.group
    // Without days the time counts as unchosen, and the check before saving relies on that;
    // otherwise it reads like 每周二,每周四 09:00至18:00.
    return kqrq ? `${kqrq} ${formatDate(sbsj1, 6)}至${formatDate(xbsj1, 6)}` : unchosen
  }

  get places() { return summary(this.group.kqdd.map(({ kqdd }) => kqdd)) }
  get networks() { return summary(this.group.wifi) }

  clear(lists: typeof placeLists | typeof networkLists) {
    // The lists of a kind belong together by index, so they are emptied together.
    for (const list of lists) this.group[list] = []
  }

  /** A photo that must be taken on the spot is a photo all the same. */
  turn(rule: Rule, isOn: boolean) {
    const value = isOn ? 1 : 0
    this.group[rule] = value
    // Turning dkxpz on or off takes sspz along. Turning sspz off leaves dkxpz on, so from 1 and 1
    // it becomes 1 and 0.
    if (rule === 'dkxpz') this.group.sspz = value
    if (rule === 'sspz' && isOn) this.group.dkxpz = 1
  }

  protected request(id: Id) { return post('attendancegroup_infobyid', { id }) }

  protected fill(group: Values, { upmsAttendancePerson }: { upmsAttendancePerson: AttendanceMember[] }) {
    const lists = [...placeLists, ...networkLists].map((field) => [field, listOf(group[field] as string)])
    // The lists come last in the spread, so they replace the texts of the same fields.
    this.take({ ...group, ...Object.fromEntries(lists) }, this.group)
    this.person.list = upmsAttendancePerson
  }

  body() {
    const { group, person } = this
    return { master: { ...group, wifi: group.wifi.length ? group.wifi : '' }, slaves: { dets: person.list, removeIds: person.delid } }
  }

  protected send(body: object) { return change('attendancegroup_save', body, this.wish) }
  /**
   * With the id kept, the right asked for changes from create to update.
   */
  protected adopt({ id }: Values) { return this.group.id = id as Id }

  protected check() {
    // The names of networks aren't the user's to choose.
    if (!checkTexts({ ...this.group, wifi: '' })) return false
    toast(this.missing)
    return !this.missing
  }

  private get missing(): string {
    const { group: { mc, kqdd, wifi, dktj }, person, kqtime } = this
    if (!mc) return '请输入考勤组名称！'
    if (!person.list.length) return '请选择参与人员！'
    if (kqtime === unchosen) return '请选择考勤时间！'
    if (!kqdd.length) return '请选择考勤地点！'
    // With dktj on, a group needs no network.
    return dktj || wifi.length ? '' : '请选择考勤WIFI！'
  }

  get maySave() { return jurisdiction(`upms:attendanceGroup:${this.id ? 'update' : 'create'}`) }
  get actions(): Editor['actions'] { return this.maySave ? [{ label: '保存', run: this.save, main: true }] : [] }
}
