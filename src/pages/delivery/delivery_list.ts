import { billKinds } from '@/shared/bill-kinds'
import type { DeliveryNote } from '@/shared/kinds/delivery'
import { DeliveryList } from '@/families/deliveries/delivery-list'

/** 出库单列表 */
export default class Deliveries extends DeliveryList {
  kind = billKinds.delivery

  card(row: DeliveryNote) { return { ...super.card(row), amount: row.zje } }

  /** Pulled down, the list begins anew; only the search stays. */
  pullDown() {
    this.clearFilters()
    return this.reload()
  }
}
