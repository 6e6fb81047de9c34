/*
 * Sets up the shared list of dated bills for orders, sorted by dhje downwards, with two filters
 * more.
 */
import { toggle } from '@/components/filters/declare'
import type { DailyBillRow } from '@/shared/endpoints/daily-reports'
import { orders } from '@/shared/sales'
import { DatedBills } from '@/families/report/dated-bills'
import { deliveryState, orderType } from '@/families/report/filters'

/** 订货日报 */
export default class DailyOrders extends DatedBills {
  type = '订货日报'
  order = 'dhje desc'
  amount = 'dhje' as const
  tags: (keyof DailyBillRow)[] = ['ddlx', 'ckzt', 'lczt']
  kinds = orders
  /**
   * days and others come from DatedBills; the toggle for cancelled orders starts switched on.
   */
  filters = [this.days, orderType(), deliveryState(), ...this.others, toggle('显示取消订单', 'qxdh', { start: true })]
}
