/*
 * Shows advance receipts as customer cards, with tabs for period, state and basis. BillList does
 * the loading; the class adds filters and picks what a card shows.
 */
import { choice, customerFilters, dates, state, text } from '@/components/filters/declare'
import { billKinds } from '@/shared/bill-kinds'
import { dhlcztinfo, skyjinfoxz } from '@/shared/config/options'
import type { AdvanceReceipt } from '@/shared/kinds/advancereceived'
import { BillList, customerCard } from '@/families/list/bill-list'

/** 预收款单列表 */
export default class Advances extends BillList<AdvanceReceipt> {
  kind = billKinds.advancereceived
  hint = '搜索单号、客户、摘要'
  tabs = [dates('kdrqFrom', 'kdrqTo', { control: 'wheels' }), state('lczt', dhlcztinfo), choice('依据', 'skyj', skyjinfoxz)]
  /**
   * The base constructor has run before this initializer, so this.client can be handed over here.
   */
  filters = [...customerFilters(this.client, { handler: true }), text('摘要', 'zy')]

  card(row: AdvanceReceipt) { return customerCard(row, { subtitle: '', amount: row.ysje, tags: [row.skyj], note: row.zy }) }
}
