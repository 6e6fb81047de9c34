/*
 * Shows two assessment prices, from the same endpoint as the sales price query.
 */
import { PriceQuery } from '@/families/report/price-query'

/** 考核价格查询 */
export default class AssessmentPrices extends PriceQuery {
  endpoint = 'market_price_list' as const
  name = '考核价格查询'
  protected prices: PriceQuery['prices'] = [['jzdj', '家装单价'], ['khedj', '考核单价']]
}
