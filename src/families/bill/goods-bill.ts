import { ordertypeOf, ordertypeurl } from '@/core/config/lines'
import { fromServer, toServer, type Pair } from '@/core/field-maps'
import { BillLines } from '@/core/goods-line'
import { pictureOf, type PictureReply } from '@/core/goods-pictures'
import type { GoodsLine } from '@/core/lines'
import { open } from '@/shell/stack'
import { BillEditor } from './bill-editor'

type Values = Record<string, unknown>

/** The field maps of a kind */
export interface GoodsMaps {
  bills: Pair[]
  client: Pair[]
  orderdetail: Pair[]
  machininginfo?: Pair[]
}

/** A bill with goods lines. Its lines are edited on pages of their own, which find them in the hand-over fields. */
export abstract class GoodsBill<Line extends GoodsLine = GoodsLine> extends BillEditor {
  abstract maps: GoodsMaps
  customerHint = '请选择客户编码！'
  orderdetail = new BillLines<Line>()

  // What the line pages take from here, and where they put the line.
  shoplist2: Line[] = []
  checkshopinfo: Line | undefined
  checkindex = -1

  get ordertype() { return ordertypeOf(this.kind.editor)! }

  /** What a save sends of a line's field that is empty; a field that the line doesn't have is never sent. */
  protected emptyLineValue = (value: unknown): unknown => value === undefined ? undefined : ''

  protected master(): Values {
    return { ...toServer(this.maps.bills, this.header), ...toServer(this.maps.client, this.client as Values) }
  }

  /** The header and the customer of a loaded bill */
  protected takeHeader(record: Values) {
    this.take(record)
    Object.assign(this.header, fromServer(this.maps.bills, record))
    Object.assign(this.client, fromServer(this.maps.client, record))
  }

  /** The lines of a loaded bill, with their pictures */
  protected linesOf(rows: GoodsLine[], data: PictureReply, branch?: unknown): Line[] {
    return rows.map((row) => ({
      ...fromServer(this.maps.orderdetail, row), ybzdj: row.bzdj, ordertype: this.ordertype, ...pictureOf(row, data, branch),
    }) as unknown as Line)
  }

  /** The lines as a save sends them */
  protected lineItems(): Values[] {
    return this.orderdetail.list.map((line, index) => toServer(this.maps.orderdetail, { ...line, rowno: index + 1 }, this.emptyLineValue))
  }

  /** 选择商品 */
  addGoods(): unknown { return open('/pages/goods/choose_shop', { ordertype: this.ordertype }) }

  /** 扫码商品: the chooser shows the goods whose code was read. */
  async scanGoods() {
    const chooser = await this.addGoods() as { scan(): unknown } | undefined
    return chooser?.scan()
  }

  /** Opens a line: to be changed while the bill can be, else to be looked at. */
  getIndex(line: Line, index: number) {
    this.shoplist2 = this.orderdetail.list
    this.checkshopinfo = line
    this.checkindex = index
    const pages = ordertypeurl(this.ordertype)!
    return open(this.editable ? pages.add : pages.show)
  }

  removeLine(line: Line) { this.orderdetail.remove(line) }
}
