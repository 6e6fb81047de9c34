/*
 * Lets the user pick employees for the role that the type in the query stands for. The query has
 * to be stored first, because the role is looked up in it, and the role decides between one or
 * several picks, the request body and the card.
 */
import type { StaffRow } from '@/shared/endpoints/staff'
import { JoinedChooser } from '@/families/chooser/joined-chooser'
import { chooseStaff } from '@/families/choosers/staff'
import type { Query } from '@/shell/page'

/** 选择员工 */
export default class ChooseStaff extends JoinedChooser<StaffRow> {
  endpoint = 'employee_list' as const
  name = '选择员工'
  hint = '搜索员工编码、员工名称、部门'
  unit = '个员工'
  selectsAll = false
  names = 'xm' as const

  load(query: Query) {
    this.name = query.hit || this.name
    this.given = query
    this.multiple = this.role?.kind !== undefined
    super.load(query)
  }

  get role() { return chooseStaff.roleOf(this.given.type ?? '-1') }

  /**
   * Without a known role the kind is -1. Kind 1 spreads false, which adds nothing, so deptId is
   * then missing from the body.
   */
  body() {
    const { role: { kind = -1 } = {}, given: { deptId = '' } } = this
    // Designers work for every department.
    return { ...super.body(), type: kind, qy: true, ...kind !== 1 && { deptId } }
  }

  /** Every field that holds employees has their numbers, some no ids. */
  idOf({ gh, xm }: StaffRow) { return gh || xm }

  card({ xm, gh, rzjg, rzbm, drzw }: StaffRow) {
    return { title: xm, figure: gh, subtitle: [rzjg, rzbm, drzw, this.role?.as].filter(Boolean).join('/'), tags: ['在职'] }
  }
}
