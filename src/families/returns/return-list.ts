/*
 * Sets up the search, tabs, filters and cards for lists of returns, on top of what the bill list
 * brings.
 */
import { choice, customerFilters, dates, state, text } from '@/components/filters/declare'
import { dhlcztinfo, pcztinfo, tkyjinfo, tkztinfo } from '@/shared/config/options'
import type { ReturnNote } from '@/shared/kinds/returndetail'
import { BillList, customerCard } from '../list/bill-list'

/** What customers have given back; the list itself shows no money. */
export abstract class ReturnList extends BillList<ReturnNote> {
  hint = '搜索单号、客户、备注'
  tabs = [dates('kdrqc', 'kdrqd', { control: 'wheels' }), state('lczt', dhlcztinfo), choice('退款', 'tkzt', tkztinfo)]
  /**
   * `this.client` is inherited, so it is there before this field is filled.
   */
  filters = [
    choice('退货依据', 'thyj', tkyjinfo), choice('派车状态', 'pczt', pcztinfo),
    ...customerFilters(this.client, { handler: true }), text('备注', 'bz'),
  ]

  card(row: ReturnNote) {
    const { thyj, pczt, tkzt, bz } = row
    // The three states become tags and the remark becomes the note; the subtitle is left empty on
    // purpose.
    return customerCard(row, { subtitle: '', tags: [thyj, pczt, tkzt], note: bz })
  }
}
