import type { SourceLine } from '@/shared/endpoints/source-lines'
import { OrderLinesToBuy } from '@/families/purchases/lines-to-buy'

/** 选择订货明细 for a requisition: those of one order, or of all. Either way they take the place of what it has. */
export default class ChooseOrderLines extends OrderLinesToBuy {
  endpoint = 'requisition_chooseOrderDetail' as const
  replaces = true
  figures: [string, string][] = [
    ['sl', '订货数量'], ['qxsl', '订货取消'], ['cksl', '出库数量'], ['qgsl', '请购数量'], ['qgglsl', '请购关联数量'], ['qgwglsl', '请购未关联数量'],
  ]

  body() { return { ...super.body(), orderId: this.given.id ?? '' } }

  /** Boxes, area and weight are worked out here, also where all of a line is taken. */
  protected lineOf(row: SourceLine) { return this.count(super.lineOf(row)) }

  /** Lines of several orders belong to none alone. */
  writeAll(rows: SourceLine[]) { return { ...super.writeAll(rows), ...this.isBehindBills && { order: { gldh: this.given.xtdh } } } }
}
