/*
 * Provides the empty header of price bills and a base class that formats the dates of their period
 * whenever a record is filled in.
 */
import { formatDate } from '@/shared/dates'
import { blockOf } from '@/shared/header'
import type { PriceHeader, PriceLine } from '@/shared/prices'
import { GoodsBill } from '@/families/bill/goods-bill'
import type { Values } from '@/families/editor/editor'

export const newPriceHeader = () => blockOf<PriceHeader>()({ lczt: '制订', cxrqc: '', cxrqd: '', cxbm: '', cxbmId: '', bz: '' })

/** Prices that hold for a while. They have lines, but no customer. */
export abstract class PriceBill extends GoodsBill<PriceLine> {
  abstract order: ReturnType<typeof newPriceHeader>

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    const { order } = this
    // Changes the header in place, after the base class has filled it, so references to `order`
    // stay valid.
    Object.assign(order, { cxrqc: formatDate(order.cxrqc, 3), cxrqd: formatDate(order.cxrqd, 3) })
  }
}
