import { choice, customerFilters, dates, state, text } from '@/components/filters/declare'
import type { CustomerBlock } from '@/shared/parties'
import { dhlcztinfo, pcztinfo, tkyjinfo, tkztinfo } from '@/shared/config/options'
import { BillList, customerCard, type BillRow } from '../list/bill-list'

export interface ReturnRow extends BillRow, CustomerBlock {
  /** 总金额 */
  zje: number
  /** 退货依据 */
  thyj: string
  /** 派车状态 */
  pczt: string
  /** 退款状态 */
  tkzt: string
  /** 备注 */
  bz: string
}

/** What customers have given back; the list itself shows no money. */
export abstract class ReturnList extends BillList<ReturnRow> {
  hint = '搜索单号、客户、备注'
  tabs = [dates('kdrqc', 'kdrqd', { control: 'wheels' }), state('lczt', dhlcztinfo), choice('退款', 'tkzt', tkztinfo)]
  filters = [
    choice('退货依据', 'thyj', tkyjinfo.map(({ mc }) => mc)), choice('派车状态', 'pczt', pcztinfo.map(({ mc }) => mc)),
    ...customerFilters(this.client, { handler: true }), text('备注', 'bz'),
  ]

  card(row: ReturnRow) {
    const { thyj, pczt, tkzt, bz } = row
    return customerCard(row, { subtitle: '', tags: [thyj, pczt, tkzt], note: bz })
  }
}
