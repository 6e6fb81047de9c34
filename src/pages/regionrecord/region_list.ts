/*
 * Declares the list of districts: its search hint, its filters and the card of a row. The base
 * class gets the request from `body` and the display from `card`.
 */
import { department, employee, organisation, parameter, text, toggle } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import type { District } from '@/shared/endpoints/districts'
import { recordKinds } from '@/shared/record-kinds'
import { RecordList } from '@/families/record/record-list'

/** 小区档案 */
export default class Districts extends RecordList<District> {
  kind = recordKinds.regionrecord
  hint = '小区名称、备注'
  /**
   * Declared before `filters`, whose initialiser uses it twice: as a filter itself, and as the
   * department within which an employee is chosen.
   */
  private department = department('责任部门', 'zrbm')
  tabs = [parameter('类型', 'lx', '小区类型')]
  filters = [
    text('小区名称', 'xqmc'), organisation('责任机构', 'zrjg'), this.department,
    employee('责任人', 'zrr', { within: this.department, role: '经手人', hint: '请输入姓名' }),
    toggle('启用', 'qy', { start: true }), text('备注', 'bz'),
  ]

  /**
   * `type` comes first, so a `type` from the base class would win.
   */
  body() { return { type: 1, ...super.body() } }

  card({ xqmc, xqlx, ssdq, xqdz, zhs, zmj, zrbm, zrr, bz, qy }: District): Card {
    return {
      title: xqmc, subtitle: ssdq + xqdz, tags: [xqlx, qy ? '' : '停用'],
      details: [['总户数', zhs], ['总面积', zmj && `${zmj}㎡`], ['责任部门', zrbm], ['责任人', zrr]], note: bz,
    }
  }
}
