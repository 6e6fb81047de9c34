import { formatDate } from '@/shared/dates'
import { GoodsBill } from '@/families/bill/goods-bill'
import type { Values } from '@/families/editor/editor'
import type { PriceLine } from './price-line'

/** What packages and promotions have in common */
export interface PriceHeader {
  /** 流程 */
  lczt: string
  /** 促销日期从 */
  cxrqc: string
  /** 促销日期到 */
  cxrqd: string
  /** 促销部门: their names, and their ids in the same order, joined by commas */
  cxbm: string
  cxbmId: string
  /** 备注信息 */
  bz: string
}

export const newPriceHeader = (): PriceHeader => ({ lczt: '制订', cxrqc: '', cxrqd: '', cxbm: '', cxbmId: '', bz: '' })

/** The figures of these lines have two names each; what is stored under the first one counts. */
export const priceTwins = { sl: 'goods_num', detailId: 'mxid', cxjk: 'jk', cxdj: 'jhdj' }

/** Prices that hold for a while. They have lines, but no customer. */
export abstract class PriceBill extends GoodsBill<PriceLine> {
  abstract order: PriceHeader
  protected twins: Record<string, string> = priceTwins

  protected reference(id: string | number): Values { return { id } }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    const { order } = this
    Object.assign(order, { cxrqc: formatDate(order.cxrqc, 3), cxrqd: formatDate(order.cxrqd, 3) })
  }
}
