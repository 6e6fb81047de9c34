/*
 * Reminds of customers who have gone without an order, showing for each the day and the number of
 * days since.
 */
import { choice, parameter } from '@/components/filters/declare'
import type { WaitingCustomer } from '@/shared/endpoints/customer-balances'
import { CustomerReminder } from './reminder'

/** 客户未下单提醒 */
export default class CustomersWithoutOrders extends CustomerReminder<WaitingCustomer> {
  endpoint = 'clientrecord_order' as const
  name = '客户未下单提醒'

  constructor() {
    super()
    // The base class has made both lists by now, so these come after its own entries.
    this.tabs.push(choice('排序', 'px', ['日期升序', '日期倒序']))
    this.filters.push(parameter('客户等级', 'khdj', '客户等级'))
  }

  reason({ xdrq, xdts }: WaitingCustomer): [string, string] { return [xdrq, `未下单天数：${xdts}天`] }
}
