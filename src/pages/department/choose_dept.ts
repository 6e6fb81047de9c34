/*
 * Lets several departments be ticked and joins them into fields of the opener, which
 * `chooseDepartments` finds by the `type` of the address.
 */
import type { DepartmentRow } from '@/shared/endpoints/organisation'
import { JoinedChooser } from '@/families/chooser/joined-chooser'
import { chooseDepartments } from '@/families/choosers/organisation'

/** 选择部门: several */
export default class ChooseDepartments extends JoinedChooser<DepartmentRow> {
  endpoint = 'org_tab_list' as const
  name = '选择部门'
  hint = '搜索部门名称'
  unit = '个部门'
  /**
   * Shown when nothing is ticked; the page then stays open.
   */
  required = '请选择部门！'

  get role() { return chooseDepartments.roleOf(this.given.type) }

  // An id that the opener holds is a text.
  idOf(row: DepartmentRow) { return String(row.organizationId) }
  card(row: DepartmentRow) { return { title: row.name } }
}
