import { billKinds } from '@/core/bill-kinds'
import type { Query } from '@/shell/page'
import { OrderList } from '../dinhuo/order-list'

/** 成本订货单列表 */
export default class CostOrders extends OrderList {
  kind = billKinds.costdinhuo

  /** A given period has no name here. */
  load(query: Query) { return super.load({ ...query, timetab: '' }) }
}
