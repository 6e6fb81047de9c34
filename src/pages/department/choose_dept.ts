import type { DepartmentRow } from '@/core/endpoints/organisation'
import { Chooser } from '@/families/chooser/chooser'
import { fill, type WriteTable } from '@/families/chooser/write-table'

const targets: WriteTable<keyof DepartmentRow> = {
  1: { order: { dtbmId: 'organizationId', dtbm: 'name' } },
  2: { order: { zxbmId: 'organizationId', zxbm: 'name' } },
  3: { order: { cxbmId: 'organizationId', cxbm: 'name' } },
}

/** 选择部门: several */
export default class ChooseDepartments extends Chooser<DepartmentRow> {
  endpoint = 'org_tab_list' as const
  name = '选择部门'
  hint = '搜索部门名称'
  unit = '个部门'
  required = '请选择部门！'
  counted = false
  multiple = true
  selectsAll = true

  idOf(row: DepartmentRow) { return row.organizationId }
  card(row: DepartmentRow) { return { title: row.name } }

  writeAll(rows: DepartmentRow[]) {
    return { isscreen: undefined, ...fill(targets, this.type, (field) => rows.map((row) => row[field]).join(',')) }
  }
}
