/*
 * Lists scrap bills, narrowed by date, state, department, handler and remarks, and shows each as a
 * card headed by its department with the total quantity.
 */
import { dates, department, employee, state, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import { formatQuantity } from '@/shared/numbers'
import type { Scrap } from '@/shared/kinds/scrap'
import { BillList } from '@/families/list/bill-list'

/** 报废单列表 */
export default class Scraps extends BillList<Scrap> {
  kind = billKinds.scrap
  hint = '搜索单号、部门、备注'
  /**
   * Shared with the employee filter below, so it has to be initialised before `filters`.
   */
  private department = department('申请部门', 'sqbm')
  tabs = [dates('kdstartdate', 'kdenddate'), state()]
  filters = [this.department, employee('经手人', 'jsr', { within: this.department, role: '采购员' }), text('备注', 'bz')]

  card({ sqbm, zsl, lczt, xtdh, zbdh, jsr, bz }: Scrap): Card {
    return { title: sqbm, figure: formatQuantity(zsl), state: lczt, note: bz, facts: [xtdh, jsr], details: [['自编单号', zbdh]] }
  }
}
