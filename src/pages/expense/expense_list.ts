/*
 * Lists business expenses with filters for dates, state, payment, customer and note, and shows
 * each as a customer card with its partner. mayAdd is false, so none can be started from here.
 */
import { choice, customerFilters, dates, state, text } from '@/components/filters/declare'
import { billKinds } from '@/shared/bill-kinds'
import { azzfinfo, dhlcztinfo } from '@/shared/config/options'
import type { BusinessExpense } from '@/shared/kinds/expense'
import { BillList, customerCard } from '@/families/list/bill-list'

/** 业务费用单列表. The server makes these bills. */
export default class BusinessExpenses extends BillList<BusinessExpense> {
  kind = billKinds.expense
  hint = '搜索单号、客户、备注'
  tabs = [dates('kdrqFrom', 'kdrqTo', { control: 'wheels' }), state('lczt', dhlcztinfo), choice('支付', 'zfzt', azzfinfo)]
  /**
   * client comes from the base class, whose fields are set before this initialiser runs.
   */
  filters = [...customerFilters(this.client, { handler: true }), text('备注', 'bz')]

  get mayAdd() { return false }

  card(row: BusinessExpense) {
    const { xtdh, xsbm, hbmc, bblx, yfzje: amount, fyyj, zfzt, bz: note } = row
    return customerCard(row, { amount, tags: [fyyj, zfzt], note, facts: [xtdh, xsbm], details: [['伙伴名称', hbmc], ['报备类型', bblx]] })
  }
}
