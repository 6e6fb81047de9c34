import { billKinds } from '@/shared/bill-kinds'
import { OrderList } from '@/families/orders/order-list'

/** 订货单列表 */
export default class Orders extends OrderList {
  kind = billKinds.dinhuo

  /** Pulled down, the list begins anew; only the search stays. */
  pullDown() {
    this.clearFilters()
    return this.reload()
  }
}
