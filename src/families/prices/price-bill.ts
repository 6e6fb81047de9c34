import { formatDate } from '@/shared/dates'
import { blockOf } from '@/shared/header'
import type { PriceHeader, PriceLine } from '@/shared/prices'
import { GoodsBill } from '@/families/bill/goods-bill'
import type { Values } from '@/families/editor/editor'

export const newPriceHeader = () => blockOf<PriceHeader>()({ lczt: '制订', cxrqc: '', cxrqd: '', cxbm: '', cxbmId: '', bz: '' })

/** The figures of these lines have two names each; what is stored under the first one counts. */
export const priceTwins = { sl: 'goods_num', detailId: 'mxid', cxjk: 'jk', cxdj: 'jhdj' }

/** Prices that hold for a while. They have lines, but no customer. */
export abstract class PriceBill extends GoodsBill<PriceLine> {
  abstract order: ReturnType<typeof newPriceHeader>
  protected twins: Record<string, string> = priceTwins

  protected reference(id: string | number): Values { return { id } }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    const { order } = this
    Object.assign(order, { cxrqc: formatDate(order.cxrqc, 3), cxrqd: formatDate(order.cxrqd, 3) })
  }
}
