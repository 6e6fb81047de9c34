import { billKinds } from '@/shared/bill-kinds'
import { OrderList } from '@/families/orders/order-list'
import type { Query } from '@/shell/page'

/** 成本订货单列表 */
export default class CostOrders extends OrderList {
  kind = billKinds.costdinhuo

  /** A given period has no name here. */
  load(query: Query) { return super.load({ ...query, timetab: '' }) }
}
