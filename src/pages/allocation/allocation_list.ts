import { choice, chooser, dates, employee, state, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import { dblx_info } from '@/shared/config/options'
import { BillList, type BillRow } from '@/families/list/bill-list'
import { open } from '@/shell/stack'

interface Transfer extends BillRow {
  zbdh: string
  /** 调拨类型 */
  dblx: string
  /** 调出编号, 调出账户 */
  dcbh: string
  dczh: string
  /** 调入编号, 调入账户 */
  drbh: string
  drzh: string
  /** 调拨金额 */
  doje: number | string
  /** 经手人 */
  jsr: string
  /** 摘要 */
  zy: string
}

/** 资金调拨单列表 */
export default class AllocationList extends BillList<Transfer> {
  kind = billKinds.allocation
  hint = '搜索单号、账户、摘要'
  /** The account chooser writes here. */
  order = { dcbh: '', drbh: '' }
  tabs = [dates('kdstartdate', 'kdenddate'), state()]
  filters = [
    employee('经手人', 'jsr'),
    choice('调拨类型', 'dblx', dblx_info),
    chooser('调出编号', 'dcbh', () => open('/pages/screen/account', { type: 3 }), this.order),
    chooser('调入编号', 'drbh', () => open('/pages/screen/account', { type: 4 }), this.order),
    text('摘要', 'bz'),
  ]

  card(row: Transfer): Card {
    return {
      title: `${row.dczh} → ${row.drzh}`, amount: row.doje, state: row.lczt, tags: [row.dblx], note: row.zy,
      details: [['系统单号', row.xtdh], ['自编单号', row.zbdh], ['调出编号', row.dcbh], ['调入编号', row.drbh], ['经手人', row.jsr]],
    }
  }
}
