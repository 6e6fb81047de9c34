import { hiddenPrices } from '@/shared/config/prices'
import { isAdmin, jurisdiction } from '@/core/session'
import { PriceQuery } from '@/families/report/price-query'

/** 销售价格查询: ten of its prices are hidden from who holds their right, 参考进价 from who doesn't. */
export default class SalesPrices extends PriceQuery {
  endpoint = 'market_price_list' as const
  name = '销售价格查询'
  protected prices: PriceQuery['prices'] = [
    ...hiddenPrices.filter(({ right }) => isAdmin() || !jurisdiction(right)).map(({ field, label }): PriceQuery['prices'][number] => [field, label]),
    ...isAdmin() || jurisdiction('upms:xsjgcx:ckjj') ? [['ckjj', '参考进价'] as PriceQuery['prices'][number]] : [],
  ]
}
