/*
 * Lets goods lines of a given order be picked for a measurement. `body` asks for the lines of that
 * order, `arrive` settles which replies stay ticked, `lineOf` turns a row into a measurement line,
 * and `writeAll` adds the order's header data to what the base class writes.
 */
import { DateToUnix, formatDate } from '@/shared/dates'
import type { SourceLine, SourceLines } from '@/shared/endpoints/source-lines'
import delivery from '@/shared/field-maps/delivery'
import type { Order } from '@/shared/kinds/dinhuo'
import type { GoodsLine } from '@/shared/lines'
import { customerOf } from '@/families/orders/order-picker'
import { SourceLinePicker } from '@/families/source-lines/source-lines'
import type { Query } from '@/shell/page'

/** 选择订货明细: goods of an order for which somebody measures. They join those that the measurement has. */
export default class ChooseOrderLines extends SourceLinePicker {
  endpoint = 'delivery_chooseclordermx' as const
  name = '选择订货明细'
  map = delivery.orderdetail
  figures: [string, string][] = [['sl', '订货数量'], ['qxsl', '订货取消']]

  load(query: Query) {
    super.load(query)
    // Set after the base `load`, so that nothing done there can overrule it.
    this.replaces = false
  }

  body() { return { ...super.body(), orderId: this.given.id, type: 1, khbm: '', shdz: '' } }

  /** What was taken before is taken again only if the user says so. */
  protected arrive(row: SourceLine, reply: SourceLines) {
    const line = super.arrive(row, reply)
    // Compared as text, so 12 and '12' are the same line. The base call has to come first, because
    // the row is unticked by the id of the line it returns.
    if (this.bill.orderdetail?.list.some(({ dhmxid }) => String(dhmxid) === String(row.mxid))) this.selection.rows.delete(this.idOf(line))
    return line
  }

  protected lineOf(row: SourceLine): GoodsLine {
    const { id: dhdid, xtdh: dhdh } = this.given
    // Measured and ordered size both start as the size of the goods: with '900*2100' in `spgg`,
    // both are '900*2100'.
    return { ...super.lineOf(row), dhmxid: row.mxid, dhdid, dhdh, dhrq: DateToUnix(String(formatDate(row.kdrq, 3))), clcc: row.spgg, xdcc: row.spgg }
  }

  writeAll(rows: SourceLine[]) {
    const order = this.sourceBill as unknown as Order
    const { orderId: dhdId, xtdh: dhdh, zbdh: dhzbdh, kdrq: dhrq, ddlx } = order
    const header = { dhdId, dhdh, dhzbdh, dhrq, ddlx }
    return { ...super.writeAll(rows), order: header, doorindustry: header, client: customerOf(order) }
  }
}
