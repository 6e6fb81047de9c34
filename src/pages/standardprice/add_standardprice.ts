/*
 * Holds the form for one goods price, new, changed or copied. A new price can take its goods from
 * the page below, and the two category fields get the first entry of their dictionaries. The
 * record and the dictionaries are read side by side and either may come last, so the defaults are
 * applied after both.
 */
import { dictionary } from '@/components/filters/declare'
import type { StandardPriceRow } from '@/shared/endpoints/goods-records'
import { blockOf, type Entered } from '@/shared/header'
import { sent, unchosen } from '@/shared/input'
import { recordKinds } from '@/shared/record-kinds'
import type { Values } from '@/families/editor/editor'
import { RecordEditor } from '@/families/record/record-editor'
import type { Query } from '@/shell/page'

/** What a price says of its goods */
const newGoods = () => ({ spbm: unchosen, spmc: '', ppmc: '', splb: '', spgg: '', dw: '' })

/** 新增、编辑标准价格 */
export default class PriceEditor extends RecordEditor {
  kind = recordKinds.standardprice
  copies = true
  standardprice = blockOf<Entered<StandardPriceRow>>()({
    standardPriceId: '', ...newGoods(), spdj: unchosen, shhkj: '', ckjj: '', bzdj: '', bzjj: '', zdxj: '', zxjg: unchosen, zxjgId: '', cglb: unchosen, xslb: unchosen,
    fhdd: unchosen, bz: '', jzdj: '', gcdj: '', fxdja: '', fxdjb: '', fxdjc: '', fxdjd: '', fxdje: '', khbm: unchosen, khmc: '', khdj: '', khedj: '', dhdj: '', azdj: '',
  })

  /** What a price has where nobody has chosen: the first of each list */
  private usual: Partial<Record<'cglb' | 'xslb', string>> = {}

  async load(query: Query) {
    const { goodsrecord } = query.type && this.below || {}
    // Copies just the fields that newGoods names, and only when the query has a type and the page
    // below holds a goodsrecord.
    if (goodsrecord) Object.assign(this.standardprice, Object.fromEntries(Object.keys(newGoods()).map((field) => [field, sent(goodsrecord[field])])))
    // Started but not awaited, so the dictionaries need not wait for the record. Returning the
    // promise at the end makes the caller wait for both.
    const reading = super.load(query)
    const [[cglb], [xslb]] = await Promise.all([dictionary('采购类别')(), dictionary('销售类别')()])
    this.usual = { cglb, xslb }
    // Done through adjust so that the filled-in categories do not count as a change by the user; a
    // blank form stays without unsaved work.
    this.adjust(this.takeUsual)
    return reading
  }

  protected loaded(data: Values) {
    super.loaded(data)
    this.takeUsual()
  }

  /**
   * Touches only fields that are still unchosen, so it may run twice and never replaces a category
   * that was picked. Before the dictionaries have come, or if one is empty, the field stays
   * unchosen.
   */
  private takeUsual() {
    const { standardprice: price, usual } = this
    for (const field of ['cglb', 'xslb'] as const) if (price[field] === unchosen) price[field] = usual[field] ?? unchosen
  }

  clearGoods() { Object.assign(this.standardprice, newGoods()) }
  clearBranch() { Object.assign(this.standardprice, { zxjg: unchosen, zxjgId: '' }) }
  clearCustomer() { Object.assign(this.standardprice, { khbm: unchosen, khmc: '' }) }

  /**
   * Unsaved changes stop the copy, and the page keeps the id of the price it shows.
   */
  copy() {
    if (!this.mustSave()) super.copy()
  }

  /** The server answers with the id alone. */
  protected adopt(data: unknown) { return super.adopt({ [this.kind.id]: data }) }
}
