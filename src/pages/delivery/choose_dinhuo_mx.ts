/*
 * Offers the open lines of customer orders and turns the chosen ones into lines of a delivery. The
 * request is narrowed by what the opener gave, `arrive` prepares each row, `lineOf` ties it to its
 * order, and `writeAll` adds the order's head and customer where a list of orders came before.
 */
import { billKinds } from '@/shared/bill-kinds'
import type { SourceLine, SourceLines } from '@/shared/endpoints/source-lines'
import delivery from '@/shared/field-maps/delivery'
import dinhuo from '@/shared/field-maps/dinhuo'
import { sent } from '@/shared/input'
import type { Order } from '@/shared/kinds/dinhuo'
import type { GoodsLine } from '@/shared/lines'
import { session } from '@/core/session'
import { customerOf } from '@/families/orders/order-picker'
import { takings } from '@/shared/takes'
import { SourceLinePicker } from '@/families/source-lines/source-lines'

/** 选择订货明细: goods that a customer waits for, to be delivered */
export default class ChooseOrderLines extends SourceLinePicker {
  endpoint = 'delivery_chooseordermx' as const
  name = '选择订货明细'
  required = '请选择至少一条记录'
  map = delivery.orderdetail
  machiningMap = dinhuo.machininginfo
  taking = takings.delivering
  figures: [string, string][] = [['sl', '订货数量'], ['qxsl', '订货取消'], ['ckwglsl', '未出库数量']]

  body() {
    const { id: orderId = '', khbm = '', shdz = '', type = 1 } = this.given
    // These keys come after the spread and win over the base body; `ordertype` is the delivery's
    // own and isn't taken from the address.
    return { ...super.body(), orderId, type, khbm, shdz, ordertype: billKinds.delivery.lines.type }
  }

  /** What was ordered; `sl` is the open part of it. */
  protected arrive(row: SourceLine, reply: SourceLines) { return super.arrive({ ...row, sl: row.ybsl }, reply) }

  protected lineOf(row: SourceLine): GoodsLine {
    const line: GoodsLine = { ...super.lineOf(row), dhdid: row.orderId, dhdh: row.xtdh, dhrq: row.kdrq, shrq: row.shrq }
    const place = session()?.defWarehouse
    // The default warehouse fills id, code and name together, so that they can't contradict each
    // other; a line that has its own `ckbm` keeps it.
    return sent(line.ckbm) || !place ? line : { ...line, ckid: place.warehouseId, ckbm: place.ckbm, ckmc: place.ckmc }
  }

  /** Behind the list of orders, the delivery becomes one for the customer of the chosen order. */
  writeAll(rows: SourceLine[]) {
    const written = super.writeAll(rows)
    if (!this.isBehindBills) return written
    const order = this.sourceBill as unknown as Order
    // The order's fields get the names that a delivery uses for them, such as `xtdh` becoming
    // `dhdh`.
    const { orderId: dhdId, xtdh: dhdh, zbdh: dhzbdh, kdrq: dhrq, ddlx, shfs, sjfs } = order
    return { ...written, order: { dhdId, dhdh, dhzbdh, dhrq, ddlx, shfs, sjfs }, client: customerOf(order) }
  }
}
