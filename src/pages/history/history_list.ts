/*
 * Lists the historical bills, with dates, channel and state as tabs and the other filters in the
 * drawer.
 */
import { choice, customerFilters, dates, dictionary, resetting, state, text, without } from '@/components/filters/declare'
import { billKinds } from '@/shared/bill-kinds'
import type { HistoricalBill } from '@/shared/kinds/history'
import { BillList, customerCard } from '@/families/list/bill-list'

/** 历史单据列表 */
export default class HistoryList extends BillList<HistoricalBill> {
  kind = billKinds.history
  hint = '搜索单号、客户、摘要'
  tabs = [dates('kdrqc', 'kdrqd'), ...resetting(choice('渠道', 'xsqd', dictionary('销售渠道'))), state()]
  /**
   * The channel already has its tab above, so it is taken out of the customer filters; otherwise
   * it would be offered twice.
   */
  filters = [...without(customerFilters(this.client, { handler: true }), '销售渠道'), text('备注', 'bz')]

  card(row: HistoricalBill) { return customerCard(row, { note: row.bz }) }
}
