import type { EmployeeRow } from '@/shared/endpoints/organisation'
import { JoinedChooser } from '@/families/chooser/joined-chooser'
import type { WriteTable } from '@/families/chooser/write-table'
import type { Query } from '@/shell/page'

const targets: WriteTable<keyof EmployeeRow> = {
  2: { client: { ywyId: 'employId', bbywyId: 'employId', ywygh: 'gh', ywy: 'xm', bbywy: 'xm' } },
  3: { client: { dgyId: 'employId', bbdgyId: 'employId', dgygh: 'gh', dgy: 'xm', bbdgy: 'xm' } },
  4: { client: { zdsjs_id: 'employId', zdsjsId: 'employId', sjsgh: 'gh', zdsjs: 'xm' } },
  5: { client: { jsrId: 'employId', jsr: 'xm' } },
  6: { shiftinfo: { bbywyId: 'employId', ywygh: 'gh', bbywy: 'xm' } },
  7: { shiftinfo: { bbdgyId: 'employId', dgygh: 'gh', bbdgy: 'xm' } },
  8: { installation: { hfzygh: 'gh', hfzy: 'xm' } },
  9: { maintenance: { hfzygh: 'gh', hfzy: 'xm' } },
  10: { doorindustry: { clygh: 'gh', cly: 'xm' } },
  11: { client: { cgy: 'xm' } },
  12: { client: { jsrId: 'employId', jsr: 'xm' } },
  13: { share: { ftywyId: 'employId', ywygh: 'gh', ftywy: 'xm' } },
  14: { share: { ftdgyId: 'employId', dgygh: 'gh', ftdgy: 'xm' } },
  15: { aftersaleservice: { fwzyId: 'employId', fwzy: 'xm' } },
  16: { order: { zrr: 'xm' } },
  17: { order: { qgr: 'xm' } },
  18: { saleDetail: { rwcyId: 'employId', gh: 'gh', rwcy: 'xm' } },
  19: { order: { jsrId: 'employId', jsr: 'xm' } },
  20: { order: { sqrId: 'employId', sqr: 'xm' } },
  21: { order: { clygh: 'gh', cly: 'xm' } },
  22: { order: { gh: 'gh', xm: 'xm', rzjg: 'rzjg', rzbm: 'rzbm', drzw: 'drzw' } },
  23: { order: { bbr: 'xm' } },
  [-1]: { address: { xmjlbm: 'gh', xmjl: 'xm' } },
}

/** Who sells (0) or designs (1) may share a bill: these types list them alone, and take several. */
const kinds: Record<string, 0 | 1> = { 2: 0, 3: 0, 4: 1, 6: 0, 7: 0, 13: 0, 14: 0 }

/** As what the employee is chosen */
const roles: Record<string, string> = {
  2: '业务员', 3: '导购员', 4: '设计师', 5: '介绍人', 6: '业务员', 7: '导购员', 13: '业务员', 14: '导购员', 15: '服务专员', 16: '责任人', [-1]: '项目经理',
}

/** 选择员工 */
export default class ChooseStaff extends JoinedChooser<EmployeeRow> {
  endpoint = 'employee_list' as const
  name = '选择员工'
  hint = '搜索员工编码、员工名称、部门'
  unit = '个员工'
  selectsAll = false
  targets = targets
  names = 'xm' as const

  load(query: Query) {
    this.name = query.hit || this.name
    this.multiple = (query.type ?? '') in kinds
    super.load(query)
  }

  get type() { return this.given.type ?? '-1' }

  body() {
    const { type, given: { deptId = '' } } = this
    // Designers work for every department.
    return { ...super.body(), type: kinds[type] ?? -1, qy: true, ...type !== '4' && { deptId } }
  }

  /** Every field that holds employees has their numbers, some no ids. */
  idOf({ gh, xm }: EmployeeRow) { return gh || xm }

  card({ xm, gh, rzjg, rzbm, drzw }: EmployeeRow) {
    return { title: xm, figure: gh, subtitle: [rzjg, rzbm, drzw, roles[this.type]].filter(Boolean).join('/'), tags: ['在职'] }
  }

  writeAll(rows: EmployeeRow[]) { return { ...super.writeAll(rows), isscreen: 1 } }
}
