import type { AttendanceMember } from '@/shared/endpoints/attendance-groups'
import type { StaffRow } from '@/shared/endpoints/staff'
import type { Reply } from '@/core/request'
import { Chooser } from '@/families/chooser/chooser'
import type { Query } from '@/shell/page'

/** An employee of the company's list, or one who is in the group already */
type Person = (StaffRow & { bz?: string }) | AttendanceMember

/** Chooses the members of the group below (type 1), or who is responsible for it (2). */
export default class GroupStaff extends Chooser<Person> {
  endpoint = 'employee_list' as const
  name = '参与人员'
  hint = '搜索工号、姓名、电话、部门名称'
  unit = '名人员'
  counted = false
  selectsAll = true
  required = '请选择参与人员！'
  /** Who is in the group as it stands below */
  checkedinfo: AttendanceMember[] = []

  load(query: Query) {
    this.multiple = (query.type ?? '1') === '1'
    if (this.multiple) this.checkedinfo = this.below?.person?.list ?? []
    else this.name = '负责人'
    super.load(query)
  }

  protected get held() { return this.checkedinfo }

  body() { return { ...super.body(), type: -1, qy: true } }

  /** Who is in the group stands first, unless someone is searched for. */
  protected read(reply: Reply<unknown> & { ok: true }) {
    const { rows, total } = super.read(reply)
    return { rows: this.list.rows.length || this.searched ? rows : [...this.checkedinfo, ...rows], total }
  }

  /** Members come once more with the rest of the staff: their first place counts. */
  get sections() {
    const people = new Map(this.list.rows.map((row) => [row.employId, row]))
    return [{ time: '', rows: [...people.values()] }]
  }

  idOf({ employId }: Person) { return employId }

  card({ xm, gh, rzjg, rzbm, drzw }: Person) {
    return { title: xm, figure: gh, subtitle: [rzjg, rzbm, drzw].join('/'), tags: ['在职'] }
  }

  write({ xm }: Person) { return { group: { fzr: xm } } }

  /** The chosen people replace all members that the server has. */
  writeAll(people: Person[]) {
    const list = people.map(({ employId, gh, xm, rzjg, rzbm, drzw, ...person }, index): AttendanceMember =>
      ({ id: '', rowno: index + 1, employId, gh, xm, rzjg, rzbm, drzw, sm: 'sm' in person ? person.sm : person.bz ?? '' }))
    const removed = this.checkedinfo.map(({ id }) => id).filter(Boolean)
    return { person: { list, delid: [...this.below.person.delid, ...removed] } }
  }
}
