/*
 * Offers the lines of one requisition to a purchase. Each row becomes a goods line that remembers
 * its requisition and has a warehouse where one is known, and the chosen lines go back with the
 * requisition's number.
 */
import type { SourceLine } from '@/shared/endpoints/source-lines'
import { sent } from '@/shared/input'
import type { GoodsLine } from '@/shared/lines'
import { session } from '@/core/session'
import { takings } from '@/shared/takes'
import { LinesToBuy, purchased } from '@/families/purchases/lines-to-buy'

/** 选择请购明细 for a purchase */
export default class ChooseRequestedLines extends LinesToBuy {
  endpoint = 'purchase_chooseRequisitionDetail' as const
  name = '选择请购明细'
  taking = takings.buyingRequested
  figures: [string, string][] = [
    ['sl', '请购数量'], ['qxsl', '取消数量'], ['rksl', '入库数量'], ['cgsl', '采购数量'], ['cgglsl', '采购关联数量'], ['cgwglsl', '采购未关联数量'],
  ]

  body() {
    // A requisition is looked up by its number, xtdh, where an order is looked up by its id.
    const { xtdh, gysbm } = this.given
    return { ...super.body(), xtdh, gysbm, type: 1 }
  }

  /** What nobody has named a place for goes to the default warehouse. */
  protected lineOf(row: SourceLine) {
    const line: GoodsLine = { ...purchased(super.lineOf(row), row), qgdh: row.xtdh, dhrq: row.dhrq ?? '' }
    const place = session()?.defWarehouse
    // The three warehouse fields change together, so id, code and name can't point to different
    // places. Without a default warehouse the line stays as it came.
    return sent(line.ckbm) || !place ? line : { ...line, ckid: place.warehouseId, ckbm: place.ckbm, ckmc: place.ckmc }
  }

  writeAll(rows: SourceLine[]) { return { ...super.writeAll(rows), purchase: { gldh: this.given.xtdh } } }
}
