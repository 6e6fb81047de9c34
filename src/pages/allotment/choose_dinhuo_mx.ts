import type { SourceLine } from '@/shared/endpoints/source-lines'
import dinhuo from '@/shared/field-maps/dinhuo'
import { countshoopinfo, rkcountprocess, type GoodsLine } from '@/shared/lines'
import type { Values } from '@/families/editor/editor'
import { takings, type Taking } from '@/shared/takes'
import { OrderLinesToBuy } from '@/families/purchases/lines-to-buy'

/** 选择订货明细 for a transfer: those of one order, or of all. Either way they take the place of what it has. */
export default class ChooseOrderLines extends OrderLinesToBuy {
  endpoint = 'allotment_chooseOrderDetail' as const
  taking: Taking = takings.transferring
  replaces = true
  machiningMap = dinhuo.machininginfo
  figures: [string, string][] = [
    ['sl', '订货数量'], ['qxsl', '订货取消'], ['cksl', '出库数量'], ['dbsl', '调拨数量'], ['dbglsl', '调拨关联数量'], ['dbwglsl', '调拨未关联数量'],
  ]

  body() { return { ...super.body(), orderId: this.given.id ?? '' } }

  /** A transfer says nothing of money, but boxes, area and weight. */
  protected lineOf(row: SourceLine): GoodsLine { return countshoopinfo(super.lineOf(row), 'sl') }

  /** The workshop gets its own price for the work. */
  protected entryOf(entry: Values) {
    const { tjgdj, ...work } = super.entryOf(entry)
    return rkcountprocess({ ...work, yjgmxid: entry.detailId, jgdj: tjgdj as number | string }, 'jgdj')
  }

  /** Lines of several orders belong to none alone. */
  writeAll(rows: SourceLine[]) { return { ...super.writeAll(rows), ...this.isBehindBills && { order: { gldh: this.given.xtdh } } } }
}
