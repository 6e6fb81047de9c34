/*
 * Shows transfers of money between two accounts as a searchable list. The base class drives it:
 * the fields say which bills to ask for and how to narrow them, and `card` turns a row into what
 * the list draws.
 */
import { choice, chooser, dates, employee, state, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import { dblx_info } from '@/shared/config/options'
import type { FundTransfer } from '@/shared/kinds/allocation'
import { chooseAccount } from '@/families/choosers/money'
import { BillList } from '@/families/list/bill-list'

/** 资金调拨单列表 */
export default class AllocationList extends BillList<FundTransfer> {
  kind = billKinds.allocation
  hint = '搜索单号、账户、摘要'
  /** The account chooser writes here. */
  order = { dcbh: '', drbh: '' }
  tabs = [dates('kdstartdate', 'kdenddate'), state()]
  /**
   * Must stay below `order`: fields are set from top to bottom, and above it `this.order` would
   * still be undefined here.
   */
  filters = [
    employee('经手人', 'jsr'),
    choice('调拨类型', 'dblx', dblx_info),
    chooser('调出编号', 'dcbh', () => chooseAccount('调出账户'), this.order),
    chooser('调入编号', 'drbh', () => chooseAccount('调入账户'), this.order),
    text('摘要', 'bz'),
  ]

  card(row: FundTransfer): Card {
    return {
      title: `${row.dczh} → ${row.drzh}`, amount: row.doje, state: row.lczt, tags: [row.dblx], note: row.zy,
      facts: [row.xtdh, row.jsr], details: [['自编单号', row.zbdh], ['调出编号', row.dcbh], ['调入编号', row.drbh]],
    }
  }
}
