/*
 * Gives the list of deliveries its tabs, its filters and the card of each row, which shows the
 * basis, dispatch and payment states as tags.
 */
import { choice, customerFilters, dates, state, text } from '@/components/filters/declare'
import { ckyjinfo, dhlcztinfo, pcztinfo, skztinfo } from '@/shared/config/options'
import type { DeliveryNote } from '@/shared/kinds/delivery'
import { BillList, customerCard } from '../list/bill-list'

/** Deliveries to customers; the list itself shows no money. */
export abstract class DeliveryList extends BillList<DeliveryNote> {
  hint = '搜索单号、客户、备注'
  tabs = [dates('kdrqFrom', 'kdrqArrive', { control: 'wheels' }), state('lczt', dhlcztinfo), choice('收款', 'skzt', skztinfo)]
  /**
   * `this.client` is read once, while the object is built, so the base class must have it ready by
   * then.
   */
  filters = [
    choice('出库依据', 'ckyj', ckyjinfo), choice('派车状态', 'pczt', pcztinfo),
    ...customerFilters(this.client), text('备注', 'bz'),
  ]

  card(row: DeliveryNote) {
    const { ckyj, pczt, skzt, bz } = row
    return customerCard(row, { subtitle: '', tags: [ckyj, pczt, skzt], note: bz })
  }
}
