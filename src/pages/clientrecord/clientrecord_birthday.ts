/*
 * Reminds of customers whose birthday is near, supplying the endpoint, day and note to the shared
 * reminder.
 */
import { parameter } from '@/components/filters/declare'
import type { BirthdayCustomer } from '@/shared/endpoints/customer-balances'
import { CustomerReminder } from './reminder'

/** 客户生日提醒 */
export default class CustomerBirthdays extends CustomerReminder<BirthdayCustomer> {
  endpoint = 'clientrecord_birthday' as const
  name = '客户生日提醒'

  constructor() {
    super()
    // Has to follow `super()`, which creates the `tabs` that this adds to.
    this.tabs.push(parameter('等级', 'khdj', '客户等级'))
  }

  reason({ khsr, jlsr }: BirthdayCustomer): [string, string] { return [khsr, `距离生日还有：${jlsr}天`] }
}
