import { formatDate } from '@/core/dates'
import { toServer } from '@/core/field-maps'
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

/** Prices that hold for a while. They have lines, but no customer. */
export abstract class PriceBill extends GoodsBill<PriceLine> {
  abstract order: PriceHeader
  client = {}

  protected reference(id: string | number): Values { return { id } }

  protected fill(record: Values, data: Values) {
    const { order } = this
    this.takeHeader(record)
    Object.assign(order, { cxrqc: formatDate(order.cxrqc, 3), cxrqd: formatDate(order.cxrqd, 3) })
    this.orderdetail.fill(this.linesOf(record, data, `${this.replyField}Detail`))
  }

  /** All fields travel, the empty ones too. */
  protected emptyLineValue = () => ''
  protected master() { return toServer(this.maps.bills, this.header, () => '') }
  protected slaves(): Values { return { dets: { items: this.lineItems(), deleteIds: this.orderdetail.delid } } }
}
