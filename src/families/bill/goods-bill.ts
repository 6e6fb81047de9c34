import { toRaw } from 'vue'
import { lineBlock, type BillKind } from '@/shared/bill-kinds'
import type { Block, LineKind } from '@/shared/kinds/kind'
import { lineKind } from '@/shared/line-kinds'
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
import type { ProcessingLines } from './processing'

/** The same for bills with goods lines, and what is done to the goods */
export interface GoodsMaps extends HeaderMaps {
  orderdetail: Pair[]
  machininginfo?: Pair[]
}

/** A kind that says what its lines are like */
type GoodsKind = BillKind & { lines: LineKind }

/** The fields of a line that have two names: the server's, and that by which the arithmetic and the pages know them */
const namesIn = ({ id, names = { sl: 'goods_num' } }: Block) => Object.entries({ [id]: 'mxid', ...names })

/** What pages note on a line for themselves */
const ownFields = new Set(['url', 'imgurl', 'ordertype', 'index', 'checkindex', 'lineKey'])

/**
 * A bill with goods lines. Its lines are edited on pages of their own, which find them in the hand-over fields.
 * Header and lines travel as the page holds them, unless the kind has field maps.
 */
export abstract class GoodsBill<Line extends GoodsLine = GoodsLine> extends BillEditor {
  abstract kind: GoodsKind
  declare maps?: GoodsMaps
  customerHint = '请选择客户编码！'
  orderdetail = new BillLines<Line>()
  /** What is done to the goods, in kinds that have it */
  declare machininginfo?: ProcessingLines
  /** The field of the header with what the bill is based on, such as 采购依据 */
  protected basisField = ''
  /** How the server calls the kind when it works out prices anew; only where they depend on the place of delivery */
  repricedAs?: 1 | 2 | 3 | 4

  // What the line pages take from here, and where they put the line.
  shoplist2: Line[] = []
  checkshopinfo: Line | undefined
  checkindex = -1

  get ordertype() { return this.kind.lines.type }
  /** Who deals with quantities alone sees no money. */
  get showsMoney() { return this.kind.lines.amount }
  protected get isComplete() { return this.orderdetail.list.length > 0 }

  /** What a save sends of a line's field that is empty; a field that the line doesn't have is never sent. */
  protected emptyLineValue = (value: unknown): unknown => value === undefined ? undefined : ''

  protected fill(record: Values, data: Values) {
    this.takeHeader(record)
    this.orderdetail.fill(this.linesOf(record, data))
  }

  /** Another basis begins without lines; the same one changes nothing. */
  changeBasis(basis: string): unknown {
    const { basisField, header } = this
    return basis === header[basisField] ? undefined : this.replaceRows({ [basisField]: basis }, header)
  }

  protected get hanging(): readonly unknown[] { return this.orderdetail.list }
  protected dropHanging() {
    this.orderdetail.drop()
    this.machininginfo?.clear()
  }

  /** A line of the server, as pages know it */
  protected lineOf(row: GoodsLine, block: Block = lineBlock(this.kind)): GoodsLine {
    if (this.maps) return fromServer(this.maps.orderdetail, row)
    return { ...row, ...Object.fromEntries(namesIn(block).map(([key, field]) => [field, row[key]])) }
  }

  /** The lines of a loaded bill, with their pictures */
  protected linesOf({ szjgId }: Values, data: Values): Line[] {
    return (this.linesIn(data) as GoodsLine[] ?? []).map((row) => ({
      ...this.lineOf(row), ybzdj: row.bzdj, ordertype: this.ordertype, ...pictureOf(row, data as PictureReply, szjgId),
    }) as unknown as Line)
  }

  /** The reverse */
  protected itemOf(line: GoodsLine, block: Block = lineBlock(this.kind)): Values {
    if (this.maps) return toServer(this.maps.orderdetail, line, this.emptyLineValue)
    const held = Object.entries(line).filter(([field]) => !ownFields.has(field)).map(([field, value]) => [field, value === unchosen ? '' : value])
    return { ...Object.fromEntries(held), ...Object.fromEntries(namesIn(block).map(([key, field]) => [key, line[field]])) }
  }

  /** The lines as a save sends them. Nothing is drawn from these, so that Vue needn't follow each of their values. */
  protected lineItems(): Values[] { return toRaw(this.orderdetail.list).map((line, index) => this.itemOf({ ...line, rowno: index + 1 })) }

  protected slaves(): Values { return { [lineBlock(this.kind).saved]: { items: this.lineItems(), deleteIds: this.orderdetail.delid } } }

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
    const [add, show] = lineKind(this.ordertype)!.pages
    return open(this.editable ? add : show)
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

  /** What is done to the goods goes with them, and what was added to it stays. */
  protected keepTyped() {
    const putBack = super.keepTyped()
    const work = this.machininginfo?.list.filter(({ machining }) => !machining.mxid) ?? []
    return () => {
      const newer = this.orderdetail.list
      putBack()
      const { delid } = this.orderdetail
      for (const line of newer) if (delid.includes(line.mxid)) this.machininginfo?.removeOf(line)
      this.machininginfo?.list.push(...work)
    }
  }

  removeLine(line: Line) {
    this.orderdetail.remove(line)
    this.machininginfo?.removeOf(line)
  }
}
