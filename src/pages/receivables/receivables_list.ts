/*
 * Lists receipts with filters for dates, state, customer, handler and summary; a card shows the
 * amount received as its figure and the summary as its note.
 */
import { customerFilters, dates, state, text } from '@/components/filters/declare'
import { billKinds } from '@/shared/bill-kinds'
import type { Receipt } from '@/shared/kinds/receivables'
import { BillList, customerCard } from '@/families/list/bill-list'

/** 收款单列表 */
export default class ReceivablesList extends BillList<Receipt> {
  kind = billKinds.receivables
  hint = '搜索单号、客户、摘要'
  tabs = [dates('kdrqc', 'kdrqd'), state()]
  filters = [...customerFilters(this.client, { handler: true }), text('摘要', 'zy')]

  card(row: Receipt) { return customerCard(row, { amount: row.skje, note: row.zy }) }
}
