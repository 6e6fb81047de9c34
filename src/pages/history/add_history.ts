/*
 * Holds a bill of goods from a customer's earlier documents, with header, customer and lines. When
 * a record is loaded, fill spreads it over these blocks; for a save, slaves hands over the present
 * lines together with the ids of the removed ones.
 */
import { billKinds } from '@/shared/bill-kinds'
import { newCustomer } from '@/core/blocks'
import { getNowDay } from '@/shared/dates'
import type { LoadedBill } from '@/shared/endpoints/bills'
import { fromServer } from '@/shared/field-maps'
import maps from '@/shared/field-maps/history'
import { blockOf } from '@/shared/header'
import { unchosen } from '@/shared/input'
import type { GoodsLine } from '@/shared/lines'
import type { HistoricalBill, HistoricalLine } from '@/shared/kinds/history'
import { GoodsBill } from '@/families/bill/goods-bill'
import type { Values } from '@/families/editor/editor'

/** 历史单据: what a customer has bought on earlier documents */
export default class AddHistory extends GoodsBill<HistoricalLine> {
  kind = billKinds.history
  protected fillsHandler = true
  maps = maps
  order = blockOf<HistoricalBill>()({ listId: '', lczt: '制订', xtdh: '', zbdh: '', kdrq: getNowDay(), bz: '' })
  client = { ...newCustomer(), shdz: '', xsqd: unchosen, khdj: unchosen }

  /** Goods went to whatever address the old document names: it can always be typed. */
  protected async loadSettings() { this.shdzEdit = true }

  protected fill(record: Values, { details }: Partial<LoadedBill<'history'>>) {
    this.takeHeader(record)
    // The translated fields are spread last, so they win over raw ones of the same name, while raw
    // fields that the map doesn't yield are kept. A record without details gives a bill without
    // lines.
    this.orderdetail.fill((details ?? []).map((row: GoodsLine) => ({ ...row, ...fromServer(this.maps.orderdetail, row) }) as HistoricalLine))
  }

  protected emptyLineValue = () => undefined
  protected slaves() { return { dets: this.lineItems(), removeIds: this.orderdetail.delid } }
}
