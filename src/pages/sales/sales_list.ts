import { dates, department, employee, state, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import { formatDate } from '@/shared/dates'
import { BillList, type BillRow } from '@/families/list/bill-list'

interface Target extends BillRow {
  /** 目标名称 */
  mbmc: string
  /** 责任部门 and 责任人 */
  zrbm: string
  zrr: string
  /** 开始日期 and 结束日期 */
  ksrq: string | number
  jsrq: string | number
  bz: string
}

/** 销售目标列表 */
export default class SalesList extends BillList<Target> {
  kind = billKinds.sales
  hint = '搜索单号、名称、备注'
  private department = department('责任部门', 'zrbm')
  tabs = [dates('kdstartdate', 'kdenddate'), state()]
  filters = [text('目标名称', 'mc'), this.department, employee('责任人', 'zrr', { within: this.department, role: '采购员' }), text('备注', 'bz')]

  card({ mbmc: title, zrbm: subtitle, lczt: state, xtdh, zrr, ksrq, jsrq, bz: note }: Target): Card {
    return { title, subtitle, state, note, details: [['系统单号', xtdh], ['责任人', zrr], ['开始日期', formatDate(ksrq, 3)], ['结束日期', formatDate(jsrq, 3)]] }
  }
}
