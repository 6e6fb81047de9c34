/*
 * Offers the delivered goods that a customer can return, and writes the ticked ones into the
 * return below. `body` tells the server whose goods are wanted and which lines the return holds
 * already. `lineOf` then ties a new line to its delivery, and `writeAll` may add the designer.
 */
import { remindinfo } from '@/shared/config/texts'
import type { SourceLine } from '@/shared/endpoints/source-lines'
import maps from '@/shared/field-maps/returndetail'
import { sent } from '@/shared/input'
import { takings } from '@/shared/takes'
import { SourceLinePicker } from '@/families/source-lines/source-lines'

/** 选择退货明细: goods that a customer got and can still give back */
export default class ChooseDeliveredLines extends SourceLinePicker {
  endpoint = 'returndetail_choosedeliverymx' as const
  name = '选择退货明细'
  required = remindinfo.checkdelivery
  map = maps.orderdetail
  taking = takings.returning
  arriveTicked = true
  bjindex = true
  figures: [string, string][] = [['sl', '出库数量'], ['thwglsl', '未退货数量']]

  body() {
    // Falls back to an empty list when no page lies below. A line that was not saved yet has no
    // `mxid` and is sent as an empty string.
    const lines: { mxid: unknown }[] = this.below?.orderdetail.list ?? []
    return { ...super.body(), khbm: this.below?.client.khbm ?? '', deliveryDetIds: lines.map(({ mxid }) => mxid || '') }
  }

  protected lineOf(row: SourceLine) {
    // The delivery's own number and date arrive as `xtdh` and `kdrq`, and are kept in the line as
    // `ckdh` and `ckrq`.
    return { ...super.lineOf(row), ckdid: row.ckdid, ckdh: row.xtdh, ckrq: row.kdrq }
  }

  /** A return without a designer gets the one with whom the goods were sold. */
  writeAll(rows: SourceLine[]) {
    const written = super.writeAll(rows)
    const designed = rows.find(({ sjsgh }) => sjsgh)
    // The first row with a designer decides, even if later rows name another. A designer already
    // in the return stays, together with its `sjfs`.
    if (!designed || sent(this.below?.client.sjsgh)) return written
    const { sjsgh, zdsjs, sjfs } = designed
    return { ...written, client: { sjsgh, zdsjs }, order: { sjfs } }
  }
}
