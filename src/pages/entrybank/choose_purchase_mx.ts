/*
 * Picks purchased goods and turns each into a line of a stock-in. The order id and supplier code
 * it was opened with go into the request; lineOf renames the purchase figures and has the line
 * recounted, and writeAll adds an order number for the bill's header.
 */
import { billKinds } from '@/shared/bill-kinds'
import type { SourceLine } from '@/shared/endpoints/source-lines'
import maps from '@/shared/field-maps/entrybank'
import { rkcountshoopinfo, type GoodsLine } from '@/shared/lines'
import { takings } from '@/shared/takes'
import { SourceLinePicker } from '@/families/source-lines/source-lines'

/** 选择采购明细: what a supplier has still to deliver */
export default class ChoosePurchaseLines extends SourceLinePicker {
  endpoint = 'entrepot_choosepurchasemx' as const
  name = '选择采购明细'
  required = '请选择至少一条记录'
  figures: [string, string][] = [
    ['sl', '采购数量'], ['qxsl', '采购取消'], ['rksl', '入库数量'], ['rkglsl', '入库关联数量'], ['rkwglsl', '入库未关联数量'],
  ]

  map = maps.orderdetail
  taking = takings.receiving
  arriveTicked = true
  bjindex = true

  body() {
    const { id = '', gysbm = '', type = 1 } = this.given
    return { ...super.body(), orderId: id, gysbm, type, ordertype: billKinds.entrybank.lines.type }
  }

  idOf({ detail_id }: SourceLine) { return detail_id }

  protected count(line: GoodsLine) { return rkcountshoopinfo(line, 'sl') }

  /** What was bought comes in at its price, without freight and fees as yet. */
  protected lineOf(row: SourceLine) {
    const { dj: cgdj, je: cgje, xtdh: cgdh } = row
    // The recount comes before the copies below, so jhdj and jhje take over the recounted purchase
    // price and amount.
    const line = rkcountshoopinfo(super.lineOf({ ...row, cgdj, cgje, cgdh, yf: 0, zxf: 0, qtfy: 0 }), 'yf')
    return { ...line, jhdj: line.cgdj, jhje: line.cgje, jk: line.zk }
  }

  /**
   * Needs at least one row. When several orders are mixed, gldh gets the number of the last row's
   * order.
   */
  writeAll(rows: SourceLine[]) { return { ...super.writeAll(rows), bills: { gldh: rows.at(-1)!.xtdh } } }
}
