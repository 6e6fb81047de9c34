/*
 * Settles the bill kind, cancel type and follow-up targets of SalesOrder.
 */
import { billKinds } from '@/shared/bill-kinds'
import { followUps, SalesOrder } from '@/families/bill/sales-order'

/** 订货单 */
export default class AddOrder extends SalesOrder {
  kind = billKinds.dinhuo
  cancelType = 1 as const
  targets = Object.values(followUps)
}
