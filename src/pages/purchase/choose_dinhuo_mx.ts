/*
 * Offers the lines of one customer order for a purchase, and hands the chosen ones back together
 * with the number of that order.
 */
import { billKinds } from '@/shared/bill-kinds'
import type { SourceLine } from '@/shared/endpoints/source-lines'
import { OrderLinesToBuy, purchased } from '@/families/purchases/lines-to-buy'

/** 选择订货明细 for a purchase */
export default class ChooseOrderLines extends OrderLinesToBuy {
  endpoint = 'delivery_chooseordermx' as const
  figures: [string, string][] = [
    ['sl', '订货数量'], ['qxsl', '订货取消'], ['cksl', '出库数量'], ['cgsl', '采购数量'], ['cgglsl', '采购关联数量'], ['cgwglsl', '采购未关联数量'],
  ]

  body() {
    const { id: orderId = '', gysbm } = this.given
    return { ...super.body(), orderId, gysbm, type: 1, khbm: '', shdz: '', ordertype: billKinds.purchase.lines.type }
  }

  /**
   * The inherited line is built first, and purchased() then works on it with the same source row.
   */
  protected lineOf(row: SourceLine) { return purchased(super.lineOf(row), row) }
  /**
   * The spread is shallow: a `purchase` block from the base would be replaced as a whole, not
   * merged.
   */
  writeAll(rows: SourceLine[]) { return { ...super.writeAll(rows), purchase: { gldh: this.given.xtdh } } }
}
