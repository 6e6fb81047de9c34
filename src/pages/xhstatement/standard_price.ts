/*
 * Sets up the shared price query for standard prices, with no extra prices listed.
 */
import { PriceQuery } from '@/families/report/price-query'

/** 标准单价查询 */
export default class StandardPrices extends PriceQuery {
  endpoint = 'standard_price_list' as const
  name = '标准单价查询'
  protected prices: PriceQuery['prices'] = []
}
