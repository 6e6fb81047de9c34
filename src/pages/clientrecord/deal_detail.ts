/*
 * Gives the shared deal report its endpoint and tabs for customer records.
 */
import { DealReport } from '@/families/customers/deals'

/** 交易记录 of a customer */
export default class CustomerDeals extends DealReport {
  endpoint = 'cilentrecord_deal' as const
  column = ['全部', '订货', '出库', '退货', '测量', '历史', '服务', '回访']
}
