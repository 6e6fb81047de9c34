import { ordertypeOf, ordertypeurl } from '@/shared/config/lines'
import { fromServer, toServer, type Pair } from '@/shared/field-maps'
import { BillLines } from '@/core/bill-lines'
import { pictureOf, type PictureReply } from '@/shared/goods-pictures'
import { sent, unchosen } from '@/shared/input'
import type { GoodsLine } from '@/shared/lines'
import { change } from '@/core/request'
import { confirm, toast } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type { Values } from '../editor/editor'
import { BillEditor, type HeaderMaps } from './bill-editor'

/** The same for bills with goods lines, and what is done to the goods */
export interface GoodsMaps extends HeaderMaps {
  orderdetail: Pair[]
  machininginfo?: Pair[]
}

/** What pages note on a line for themselves */
const ownFields = new Set(['url', 'imgurl', 'ordertype', 'index', 'checkindex'])

/**
 * A bill with goods lines. Its lines are edited on pages of their own, which find them in the hand-over fields.
 * Header and lines travel as the page holds them, unless the kind has field maps.
 */
export abstract class GoodsBill<Line extends GoodsLine = GoodsLine> extends BillEditor {
  declare maps?: GoodsMaps
  /** What the lines are called in the reply of a load, and in a save */
  protected lineNames = { loaded: 'detail', saved: 'dets' }
  /** Values of a line that have two names: the server's, and that by which the arithmetic and the pages know them */
  protected twins: Record<string, string> = { sl: 'goods_num' }
  customerHint = '请选择客户编码！'
  orderdetail = new BillLines<Line>()
  /** How the server calls the kind when it works out prices anew; only where they depend on the place of delivery */
  repricedAs?: 1 | 2 | 3 | 4

  // What the line pages take from here, and where they put the line.
  shoplist2: Line[] = []
  checkshopinfo: Line | undefined
  checkindex = -1

  get ordertype() { return ordertypeOf(this.kind.editor)! }

  /** What a save sends of a line's field that is empty; a field that the line doesn't have is never sent. */
  protected emptyLineValue = (value: unknown): unknown => value === undefined ? undefined : ''

  protected fill(record: Values, data: Values) {
    this.takeHeader(record)
    this.orderdetail.fill(this.linesOf(record, data))
  }

  /** A line of the server, as pages know it */
  protected lineOf(row: GoodsLine, twins = this.twins): GoodsLine {
    if (this.maps) return fromServer(this.maps.orderdetail, row)
    return { ...row, ...Object.fromEntries(Object.entries(twins).map(([key, field]) => [field, row[key]])) }
  }

  /** The lines of a loaded bill, with their pictures */
  protected linesOf({ szjgId }: Values, data: Values): Line[] {
    return (data[this.lineNames.loaded] as GoodsLine[] ?? []).map((row) => ({
      ...this.lineOf(row), ybzdj: row.bzdj, ordertype: this.ordertype, ...pictureOf(row, data as PictureReply, szjgId),
    }) as unknown as Line)
  }

  /** The reverse */
  protected itemOf(line: GoodsLine, twins = this.twins): Values {
    if (this.maps) return toServer(this.maps.orderdetail, line, this.emptyLineValue)
    const held = Object.entries(line).filter(([field]) => !ownFields.has(field)).map(([field, value]) => [field, value === unchosen ? '' : value])
    return { ...Object.fromEntries(held), ...Object.fromEntries(Object.entries(twins).map(([key, field]) => [key, line[field]])) }
  }

  /** The lines as a save sends them */
  protected lineItems(): Values[] { return this.orderdetail.list.map((line, index) => this.itemOf({ ...line, rowno: index + 1 })) }

  protected slaves(): Values { return { [this.lineNames.saved]: { items: this.lineItems(), deleteIds: this.orderdetail.delid } } }

  /** 选择商品: which there are and what they cost depends on the customer or the supplier, where the bill has one. */
  addGoods(): unknown {
    const { khbm, gysbm } = (this.client ?? {}) as { khbm?: string, gysbm?: string }
    if (khbm !== undefined && !sent(khbm)) return toast('请先选择客户编码！')
    return gysbm === undefined || sent(gysbm) ? this.openGoods() : toast('请先选择供应商编码！')
  }

  protected openGoods(): unknown {
    const { gysbm } = (this.client ?? {}) as { gysbm?: string }
    return open('/pages/goods/choose_shop', { ordertype: this.ordertype, gysbm })
  }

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

  /** The prices depend on the place of delivery: the server works them out anew for a saved bill. */
  async fhddchange(fhdd: string) {
    if (!this.orderdetail.list.length) {
      Object.assign(this.client!, { fhdd })
      return
    }
    if (this.mustSave()) return
    if (!await confirm('确定要修改发货地点吗?', '当变更发货地点，其订货商品的执行价格也将更新')) return
    return this.act(async () => {
      const reply = await change('dihuo_update_dj', { orderId: this.id, fhdd, type: this.repricedAs })
      if (!reply.ok) toast(reply.error)
      await this.initialize(this.id)
    })
  }

  removeLine(line: Line) { this.orderdetail.remove(line) }
}
