/*
 * Lists sales targets, which can be narrowed by date, state, name, department, person responsible
 * and remarks. The card renames the record's short fields while taking them apart.
 */
import { dates, department, employee, state, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import { formatDate } from '@/shared/dates'
import type { SalesTarget } from '@/shared/kinds/sales'
import { BillList } from '@/families/list/bill-list'

/** 销售目标列表 */
export default class SalesList extends BillList<SalesTarget> {
  kind = billKinds.sales
  hint = '搜索单号、名称、备注'
  /**
   * Declared before `filters` because the employee filter gets this same object in `within`, which
   * ties the people offered to the department chosen.
   */
  private department = department('责任部门', 'zrbm')
  tabs = [dates('kdstartdate', 'kdenddate'), state()]
  filters = [text('目标名称', 'mc'), this.department, employee('责任人', 'zrr', { within: this.department, role: '采购员' }), text('备注', 'bz')]

  card({ mbmc: title, zrbm: subtitle, lczt: state, xtdh, zrr, ksrq, jsrq, bz: note }: SalesTarget): Card {
    return { title, subtitle, state, note, facts: [xtdh], details: [['责任人', zrr], ['开始日期', formatDate(ksrq, 3)], ['结束日期', formatDate(jsrq, 3)]] }
  }
}
