/*
 * Lists completions under tabs for period and state, with filters for customer, handler and note,
 * and shows each row as a customer card with amount and note.
 */
import { customerFilters, dates, state, text } from '@/components/filters/declare'
import { billKinds } from '@/shared/bill-kinds'
import type { Finish } from '@/shared/kinds/finish'
import { BillList, customerCard } from '@/families/list/bill-list'

/** 完工单列表 */
export default class Completions extends BillList<Finish> {
  kind = billKinds.finish
  hint = '搜索单号、客户、备注'
  tabs = [dates('kdrqc', 'kdrqd'), state()]
  filters = [...customerFilters(this.client, { handler: true }), text('备注', 'zy')]

  card(row: Finish) { return customerCard(row, { amount: row.zje, note: row.bz }) }
}
