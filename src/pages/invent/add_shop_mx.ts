import { askBooks, book, newCountLine, unbooked, ywlxinfo } from '@/families/counts/count-line'
import type { CountLine } from '@/shared/kinds/invent'
import { LineEditor, missing, noNumber, type LineCheck, type LineField } from '@/families/goods/line-editor'
import { notCounted } from '@/shared/counts'
import type { BookFigure } from '@/shared/endpoints/stock-bills'
import { isEmpty } from '@/shared/field-maps'
import { sent } from '@/shared/input'
import { countinventory, type GoodsLine } from '@/shared/lines'
import { numberOf } from '@/shared/numbers'
import { toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'

/** 盘点明细: how much was found of goods in a place; with `type` 2 without money */
export default class CountLineEditor extends LineEditor<CountLine> {
  name = '盘点'
  shopinfo = newCountLine()
  showsMoney = true
  rows: LineField[] = []
  checks: LineCheck<CountLine>[] = []
  protected leading = ['zmsl', 'yksl', 'ckmc', 'cwmc', 'ykyy']
  protected zeroCounts = true
  /** What the books said of the line in each state that it has had here */
  private figures: Record<string, Promise<BookFigure | undefined>> = {}
  /** The state whose figure the line has */
  private booked = ''
  /** How often a quantity was typed: whoever types one has counted, be it the same as before. */
  private typings = 0

  load({ type }: Query = {}) {
    this.showsMoney = type !== '2' && this.bill?.showsMoney !== false
    this.rows = [
      { ...this.quantity('实盘数量'), starred: false, placeholder: notCounted },
      { field: 'zmsl', label: '账面数量', kind: 'figure', readonly: true }, { field: 'yksl', label: '盈亏数量', kind: 'figure', readonly: true },
      ...this.packages(), this.grade(), this.batch(), ...this.place(),
      ...this.showsMoney ? this.costs() : [],
      { field: 'ykyy', label: '盈亏原因', kind: 'choice', options: '盈亏原因' }, this.note(),
    ]
    this.checks = [missing('spdj', '商品等级'), ...this.showsMoney ? [noNumber<CountLine>('jhdj', '成本单价')] : [], missing('ckbm', '仓库编码')]
    // Nothing found is a count as well.
    this.startQuantity = isEmpty(this.below?.checkshopinfo?.goods_num) ? '' : 0
    super.load()
    if (this.readonly) return
    if (!this.isPeriodic) this.shopinfo.ykyy = '期初入库'
    this.keepFigure()
  }

  private costs(): LineField[] {
    return [
      { field: 'jhdj', label: '成本单价', kind: 'money', counts: 'jhdj' },
      { field: 'jhje', label: '成本金额', kind: 'money', readonly: true }, { field: 'ykje', label: '盈亏金额', kind: 'money', readonly: true },
    ]
  }

  /** Goods begin with what they usually cost. */
  protected setNew({ ckjj }: GoodsLine) {
    const line = this.shopinfo
    line.goods_num = ''
    if (isEmpty(line.jhdj)) line.jhdj = ckjj ?? ''
    this.count(line, 'sl')
  }

  get amount() { return undefined }
  protected count(line: CountLine, field: string) { return countinventory(line, field) }

  /** What lay there before the company began to keep books isn't in them. */
  private get isPeriodic() { return this.bill?.inventory?.ywlx === ywlxinfo[0] }

  private get placeKey() { return JSON.stringify(['spbm', 'spdj', 'pc', 'ckbm', 'cwmc'].map((field) => sent(this.shopinfo[field]))) }
  private get state() { return [this.placeKey, this.shopinfo.goods_num, this.typings].join() }

  /** What was counted stands against what the books said then: the line keeps that while it is only looked at, and so does one that nobody has counted. */
  private keepFigure() {
    const { state, shopinfo: { zmsl, jhdj, asked } } = this
    if (isEmpty(zmsl)) return
    this.booked = state
    this.figures[state] = Promise.resolve({ zmsl, ycbdj: numberOf(jhdj), asked })
  }

  show() { return this.initializejs() }
  changed() { return this.initializejs() }

  calculate(field: string, typed: unknown, counts: string | undefined) {
    super.calculate(field, typed, counts)
    if (['sl', 'xs', 'ps'].includes(counts!)) this.typings++
    return this.initializejs()
  }

  step(by: 1 | -1) {
    super.step(by)
    return this.initializejs()
  }

  /** Sees to it that the line has the book figure of its present state; false when that can't be read. */
  async initializejs(): Promise<boolean> {
    const { state, placeKey, booked, shopinfo: line } = this
    if (this.readonly || !this.isPeriodic || booked === state) return true
    const figure = await (this.figures[state] ??= askBooks(line, this.bill.inventory.kdrq))
    if (!figure) delete this.figures[state]
    // What has changed meanwhile is asked for anew.
    if (state !== this.state) return this.initializejs()
    if (!figure) return false
    // The cost belongs to the place, and may have been typed since.
    book(line, booked.startsWith(placeKey) ? { ...figure, ycbdj: undefined } : figure)
    this.booked = this.state
    return true
  }

  /** What was found means nothing without what the books say. */
  async save() {
    const isBooked = await this.act(this.initializejs)
    if (isBooked) super.save()
    else if (isBooked === false) toast(unbooked)
  }
}
