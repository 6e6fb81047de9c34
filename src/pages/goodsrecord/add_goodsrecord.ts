/*
 * Edits one goods record together with the parts of a kit. What the server sends passes through
 * fill, which turns its goodsbom into bill lines, and body turns those lines back when saving. The
 * goods chooser and the line editor opened from here work on this page's own fields, so these must
 * be set before they open. After a save the page either stays or, when a chooser asked for new
 * goods, hands the code down and closes.
 */
import { lineKind } from '@/shared/line-kinds'
import { goodsnature } from '@/shared/config/options'
import { remindinfo } from '@/shared/config/texts'
import type { GoodsRecord, KitLine, KitReply } from '@/shared/endpoints/goods-records'
import { BillLines } from '@/core/bill-lines'
import { pictureOf } from '@/shared/goods-pictures'
import { blockOf, type Entered } from '@/shared/header'
import { unchosen } from '@/shared/input'
import { recordEndpoint, recordKinds, recordRight } from '@/shared/record-kinds'
import { change, done } from '@/core/request'
import { jurisdiction } from '@/core/session'
import { writeInto } from '@/core/write-back'
import type { EditorAction, Values } from '@/families/editor/editor'
import { RecordEditor } from '@/families/record/record-editor'
import { confirm, toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'
import { leave, open } from '@/shell/stack'

/** 新增、编辑商品档案 */
export default class GoodsEditor extends RecordEditor {
  kind = recordKinds.goodsrecord
  copies = true
  goodsrecord = blockOf<Entered<GoodsRecord>>()({
    goodsId: '', spbm: '', zjm: '', spmc: '', spgg: '', ppmc: unchosen, splb: unchosen, dw: '', dz: '', bz: '', fzdw: '', fzgg: '', bzdw: '', bzgg: '',
    zxkc: '', zdkc: '', pckc: '', dzts: '', bzts: '', zdqdl: '', spsx: goodsnature[0], xnsp: 0, jyj: true, az: false, fxkc: false, tmkc: false, qy: true,
  })
  /** 配件明细 */
  orderdetail = new BillLines<KitLine>()

  /** Other goods choosers than that of a bill look for what was entered here. */
  private isForCatalogue = false

  // What the goods chooser and the line editor take from here
  ordertype = recordKinds.goodsrecord.lines!.type
  shoplist2: KitLine[] = []
  checkshopinfo: KitLine | undefined
  checkindex = -1

  get code() { return this.goodsrecord.spbm }
  get isKit() { return this.goodsrecord.spsx === goodsnature[2] }

  load(query: Query) {
    // No type, or '1', means that the page stays open after saving; type 2, as ChooseEnabledGoods
    // sends it, makes it return.
    this.isForCatalogue = Boolean(query.type) && query.type !== '1'
    return super.load(query)
  }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    const { goodsbom = [], image = [], ...pictures } = data as KitReply
    const reply = { ...pictures, image: image.map(({ billId, url }) => ({ bill_id: billId, goodsurl: url })) }
    // The server's bomId, shhkg and sl become mxid, pc and goods_num, the names bill lines go by.
    // The goodsId is set last, so that nothing pictureOf returns can replace it.
    this.orderdetail.fill(goodsbom.map(({ bomId, ...line }) => ({
      ...line, mxid: bomId, pc: line.shhkg ?? '', goods_num: line.sl, ordertype: this.ordertype, ...pictureOf(line, reply), goodsId: line.goodsId,
    })))
  }

  protected loaded(data: Values) {
    super.loaded(data)
    // Set after super.loaded, so it overrides whatever that has left here.
    this.tmEdit = false
  }

  body() {
    // Reverses the renaming of the id in fill and numbers the lines from 1 in their present order.
    // Removed lines travel separately, as deleteIds.
    const dets = this.orderdetail.list.map(({ mxid, ...line }, index) => ({ ...line, bomId: mxid, rowno: index + 1 }))
    return { ...super.body(), slaves: { dets, deleteIds: this.orderdetail.delid } }
  }

  protected saved(data: Values) {
    super.saved(data)
    if (!this.isForCatalogue) return
    writeInto(this.below, { searchinfo: this.code })
    leave(this)
  }

  copy() {
    if (this.mustSave()) return
    super.copy()
    // Without its ids cleared, a line of the copy would be sent as the original's own part.
    for (const line of this.orderdetail.list) Object.assign(line, { mxid: '', associateId: '' })
  }

  /** 价格: a new standard price, which takes the goods from here */
  price() {
    // While something is unsaved nothing opens and undefined is returned.
    if (!this.mustSave()) return open('/pages/standardprice/add_standardprice', { type: 1 })
  }

  async del() {
    // Declining ends here, before any request; if the server refuses, the page stays open with its
    // error.
    if (!await confirm(remindinfo.title, remindinfo.del)) return
    return this.act(async () => {
      const reply = await change(recordEndpoint(this.kind, 'delete'), { ids: this.id })
      if (!done(reply)) return toast(reply.error)
      toast(remindinfo.delsucceed)
      leave(this)
    })
  }

  get actions(): EditorAction[] {
    // Deleting is offered only once the record has an id. The rights are checked below for these
    // two actions, not for the inherited ones.
    const further = [
      ...this.id ? [{ label: '删除', run: this.del, apart: true, right: recordRight(this.kind, 'index:delete') }] : [],
      { label: '价格', run: this.price, later: true, right: recordRight(recordKinds.standardprice, 'index:create') },
    ]
    return [...further.filter(({ right }) => jurisdiction(right)), ...super.actions]
  }

  addGoods() { return open('/pages/goods/choose_shop', { ordertype: this.ordertype }) }

  async scanGoods() {
    const chooser = await this.addGoods() as { scan(): unknown } | undefined
    // If no page comes back from open, the scan is skipped.
    return chooser?.scan()
  }

  getIndex(line: KitLine, index: number) {
    // The editor receives the list itself and not a copy, together with the index. This is
    // assigned at each call, since the list may have been refilled meanwhile.
    Object.assign(this, { shoplist2: this.orderdetail.list, checkshopinfo: line, checkindex: index })
    return open(lineKind(this.ordertype)!.pages[0])
  }
}
