import { DealReport } from '@/families/customers/deals'

/** 交易记录 of the customer whom a lead has become */
export default class LeadDeals extends DealReport {
  endpoint = 'cilentrecord_dealCustomer' as const
  column = ['全部', '出库', '退货']
}
