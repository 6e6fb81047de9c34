import type { LineKind } from '@/shared/kinds/kind'
import { lineKind } from '@/shared/line-kinds'
import type { Component } from 'vue'
import type { Filter } from '@/components/filters/filter'
import type { Endpoint } from '@/shared/endpoints'
import type { GoodsRow } from '@/shared/endpoints/catalogue'
import type { GoodsLine } from '@/shared/lines'
import { fixed, numberOf, sumOf } from '@/shared/numbers'
import type { Reply } from '@/core/request'
import { isAdmin, jurisdiction, session } from '@/core/session'
import { writeInto } from '@/core/write-back'
import { scan } from '@/phone/scanner'
import type { Query } from '@/shell/page'
import { back, open } from '@/shell/stack'
import { ListPage } from '../list/list-page'
import ChooseGoodsView from './ChooseGoodsView.vue'
import { goodsDrawer, goodsQuery, goodsTabs } from './goods-filters'
import { buyerOf, readOffers } from './offers'

/** What the line editor notes on a row: the quantity that was taken, and where it lies in the basket */
type OfferedGoods = GoodsRow & { checkindex?: number }

/**
 * 选择商品 for a bill. A tap on goods opens the line editor of the bill's kind, which puts the line into the basket;
 * the bill gets the whole basket at once.
 */
export class GoodsChooser extends ListPage<OfferedGoods> {
  static view: Component = ChooseGoodsView

  endpoint: Endpoint = 'goos_list'
  name = '选择商品'
  hint = '搜索商品编码、商品名称、助记码'
  tabs: Filter[] = goodsTabs()
  filters: Filter[] = goodsDrawer()
  /** Rows are what should be bought, with the stock figures behind it. */
  suggests = false

  ordertype = -1
  gysbm = ''
  distributor = session()?.distributor ?? false
  /** The basket is the bill's own list. */
  private isOwnList = false

  // What the line editor takes from here, and where it puts the line.
  shoplist2: GoodsLine[] = []
  checkshopinfo: GoodsLine | undefined
  checkindex = -1
  index = 0
  /** The basket is unfolded; the line editor does that too. */
  goodshid2 = false

  get shoplist() { return this.list.rows }
  /** Opened by its address alone, the page is about to close. */
  get kind(): Partial<LineKind> { return lineKind(this.ordertype) ?? {} }
  get shopnumber() { return this.shoplist2.length }
  get shopsum() { return fixed(sumOf(this.shoplist2, ({ jhje }) => jhje), 2) }

  private get seesMoney() {
    const { hiddenBy } = this.kind
    return !hiddenBy || isAdmin() || !jurisdiction(hiddenBy)
  }

  /** Which price the rows show */
  get price() {
    const { price } = this.kind
    return price && this.seesMoney ? this.distributor ? 'fxdj' : price : undefined
  }

  get showsAmount() { return this.kind.amount && this.seesMoney }
  /** The amounts of the single lines in the basket */
  get showsLineAmounts() { return Boolean(this.kind.price) && this.seesMoney }
  get mayAdd() { return jurisdiction('upms:goods:index:create') }

  load({ ordertype, gysbm = '', event }: Query) {
    this.ordertype = Number(ordertype ?? -1)
    // Opened by its address alone, there is no bill for which to choose.
    if (!lineKind(this.ordertype)) return back()
    this.gysbm = gysbm
    if (event === '1') {
      this.isOwnList = this.goodshid2 = true
      this.shoplist2 = this.below?.orderdetail?.list ?? []
    }
    if (this.kind.attribute) this.tabs = this.tabs.filter(({ label }) => label !== '属性')
  }

  /** The rows carry what was taken of them: coming back from a line must not load them anew. */
  show() { if (this.asksAnew) return this.reload() }

  body(): Record<string, unknown> {
    const { attribute } = this.kind
    return { ...goodsQuery(super.body()), ...attribute && { spsx: attribute }, qy: 1, ordertype: this.ordertype, gysbm: this.gysbm, ...buyerOf(this.below ?? {}, this.ordertype) }
  }

  read(reply: Reply<unknown> & { ok: true }) {
    const { data: rows, total } = readOffers<OfferedGoods>(reply)
    return { rows, total }
  }

  search() {
    this.goodshid2 = false
    return super.search()
  }

  async scan() {
    const code = await scan()
    if (!code) return
    this.searchinfo = code
    return this.search()
  }

  add() { return open('/pages/goodsrecord/add_goodsrecord', { type: 2, named: this.unfound }) }

  private edit(line: GoodsLine, checkindex: number, index: number) {
    Object.assign(this, { checkshopinfo: line, checkindex, index })
    return open(lineKind(this.ordertype)!.pages[0])
  }

  /** Goods whose line was changed in the basket lead to that line, all others to a new one. */
  editRow(row: OfferedGoods, index: number) {
    const { checkindex = -1 } = row
    return this.edit(this.shoplist2[checkindex] ?? row, checkindex, index)
  }

  editLine(line: GoodsLine, position: number) { return this.edit(line, position, numberOf(line.index)) }

  confirm() {
    const { below, shopnumber, shopsum, shoplist2 } = this
    const block = this.kind.block ?? 'orderdetail'
    const list = this.isOwnList ? undefined : { list: [...below?.[block]?.list ?? [], ...shoplist2] }
    writeInto(below, { [block]: { shopnumber, shopsum, ...list } })
    back()
  }

  get unsaved() { return this.shopnumber && !this.isOwnList ? '已选商品还没有加入单据，离开后需要重新选择！' : '' }

  /** The back key folds the basket before it leaves. */
  backPress() {
    const wasOpen = this.goodshid2
    this.goodshid2 = false
    return wasOpen
  }
}
