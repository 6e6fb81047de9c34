import { choice, customerFilters, dates, state, text } from '@/components/filters/declare'
import type { CustomerBlock } from '@/shared/parties'
import { ckyjinfo, dhlcztinfo, pcztinfo, skztinfo } from '@/shared/config/options'
import { BillList, customerCard, type BillRow } from '../list/bill-list'

export interface DeliveryRow extends BillRow, CustomerBlock {
  /** 总金额 */
  zje: number
  /** 出库依据 */
  ckyj: string
  /** 派车状态 */
  pczt: string
  /** 收款状态 */
  skzt: string
  /** 备注 */
  bz: string
}

/** Deliveries to customers; the list itself shows no money. */
export abstract class DeliveryList extends BillList<DeliveryRow> {
  hint = '搜索单号、客户、备注'
  tabs = [dates('kdrqFrom', 'kdrqArrive', { control: 'wheels' }), state('lczt', dhlcztinfo), choice('收款', 'skzt', skztinfo)]
  filters = [
    choice('出库依据', 'ckyj', ckyjinfo.map(({ mc }) => mc)), choice('派车状态', 'pczt', pcztinfo.map(({ mc }) => mc)),
    ...customerFilters(this.client), text('备注', 'bz'),
  ]

  card(row: DeliveryRow) {
    const { ckyj, pczt, skzt, bz } = row
    return customerCard(row, { subtitle: '', tags: [ckyj, pczt, skzt], note: bz })
  }
}
