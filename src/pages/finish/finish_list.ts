import { customerFilters, dates, state, text } from '@/components/filters/declare'
import { billKinds } from '@/shared/bill-kinds'
import type { CustomerBlock } from '@/shared/parties'
import { BillList, customerCard, type BillRow } from '@/families/list/bill-list'

interface Completion extends BillRow, CustomerBlock {
  /** 总金额 */
  zje: number
  bz: string
}

/** 完工单列表 */
export default class Completions extends BillList<Completion> {
  kind = billKinds.finish
  hint = '搜索单号、客户、备注'
  tabs = [dates('kdrqc', 'kdrqd'), state()]
  filters = [...customerFilters(this.client, { handler: true }), text('备注', 'zy')]

  card(row: Completion) { return customerCard(row, { amount: row.zje, note: row.bz }) }
}
