import type { Component } from 'vue'
import { dictionaries } from '@/components/filters/declare'
import { special, unchosen } from '@/shared/input'
import type { StockRow } from '@/shared/endpoints/catalogue'
import { countshoopinfo, coveredBy, uncountable, type GoodsLine } from '@/shared/lines'
import { isEmpty } from '@/shared/field-maps'
import { problemOfFigures } from '@/shared/figures'
import { formatNum, formatQuantity, numberOf, sumOf, withoutCommas } from '@/shared/numbers'
import { lineKind } from '@/shared/line-kinds'
import { fits } from '@/shared/places'
import { listed, missedBy } from '@/shared/requirements'
import { post } from '@/core/request'
import { chooseLocation, chooseWarehouse } from '../choosers/goods'
import { toast } from '@/shell/feedback'
import { Page } from '@/shell/page'
import { back, below, open } from '@/shell/stack'
import { rowUnsaved } from '../bill/row-page'
import LineEditorView from './LineEditorView.vue'
import { offersFor } from './offers'

/** A row of a line editor. Leaving a typed figure runs the arithmetic for `counts`, or for the field itself. */
export interface LineField {
  field: string
  label: string
  kind: 'text' | 'figure' | 'money' | 'choice' | 'date' | 'remark' | 'quantity'
  /** It shows a star though it may be empty; what a check asks for has one by itself. */
  starred?: boolean
  placeholder?: string
  /** The keyboard of a text: that of the telephone has digits and "*" */
  keys?: 'tel'
  /** Which change the arithmetic is told of; none for figures on which nothing depends */
  counts?: string
  /** The option list of a choice */
  options?: string
  /** Opens a page that fills the field */
  pick?: () => unknown
  /** Takes away what was picked */
  clear?: () => unknown
  /** Shown only */
  readonly?: boolean
}

/** What most lines are entered with: these rows stand first, the others unfold. */
const firstFields = new Set(['goods_num', 'xs', 'ps', 'jk', 'jhdj', 'cgdj', 'pc'])

/** Why a line can't be saved yet: the first message whose test holds */
export type LineCheck<Line> = [fails: (line: Line) => boolean, message: string]

const isUnchosen = (value: unknown) => isEmpty(value) || value === unchosen
export const missing = <Line extends GoodsLine>(field: string, label: string): LineCheck<Line> => [(line) => isUnchosen(line[field]), `${label}不能为空！`]
export const noNumber = <Line extends GoodsLine>(field: string, label: string): LineCheck<Line> =>
  [(line) => isEmpty(line[field]) || Number.isNaN(numberOf(line[field])), `${label}不能为空！`]

/** Whether a line takes the goods that a row offers: those of one grade and batch, where it names them */
const isOf = ({ goodsId, spdj, pc, shhkj = pc }: GoodsLine, line: GoodsLine) =>
  goodsId === line.goodsId && (!spdj || spdj === line.spdj) && (!shhkj || shhkj === line.pc)

/**
 * Edits one goods line. The page below, a bill or the goods chooser, hands it over in `checkshopinfo` with its place
 * in `shoplist2`; saving puts the line there, with all that it came with. A kind names its fields, its rows and its checks;
 * what most kinds have alike has words: `this.quantity()`, `this.packages()`, `this.grade()`, `this.batch()`, `this.place()`, `this.note()`.
 */
export abstract class LineEditor<Line extends GoodsLine> extends Page {
  static view: Component = LineEditorView

  abstract shopinfo: Line
  /** What the bill is called */
  abstract name: string
  abstract rows: LineField[]
  abstract checks: LineCheck<Line>[]
  /** 计业绩 and the like, as fields that are on or off */
  toggles: [field: string, label: string][] = []
  /** The card of the goods says their standard price, and what the line costs before the discount. */
  showsStandard = false
  standards: [field: string, label: string][] = [['ybzdj', '标准单价'], ['jqje', '折前金额']]
  /** What a unit costs, and what the line comes to */
  protected priceField = 'jhdj'
  protected amountField = 'jhje'
  /** What a line without a quantity opens with */
  protected startQuantity: number | string = 1
  /** A 0 is a figure like others, not just a blank. */
  protected zeroCounts = false
  /** A new line begins in the default warehouse, unless its goods were chosen where they lie. */
  protected startsInDefault = false
  /** The line can only be looked at. */
  readonly = false
  /** What else stands with the first rows */
  protected leading: string[] = []
  /** What can still change while the bill is under review; that stands first then. */
  protected openFields: string[] = []
  private isUnderReview = false
  /** Goods are sold with such a line: it says how many there are to sell. That of some stock only, where a query narrows it. */
  protected sellsFrom?: { fxkc?: 1 } = undefined
  /** What there is to sell of the goods, by batch and place; empty for those who may not know, nothing while it is being asked */
  private stock?: StockRow[] = []

  /** The option lists by name. Those that aren't here from the start are fetched. */
  options: Record<string, string[]> = {}
  /** Where the line stands in `shoplist2`; -1 for a new one */
  protected checkindex = -1
  private index = 0
  /** The line of the bill, with fields that other pages and the server need */
  private handed: GoodsLine = {}
  /** The line as it was opened, as text */
  private opened = ''
  /** Required rows that were empty when the line was opened: they stand with the first ones. */
  private missed = new Set<string>()
  unfolded = false
  /** The user has entered something since the line was opened. */
  isEntered = false
  /** The quantity is only what a new line begins with: boxes that are typed take its place. */
  private isOffered = false
  /** Which of discount, price and amount was typed last */
  protected typedPrice = ''
  /** The grade and batch that the prices are for */
  private priced: GoodsLine = {}
  /** What the line comes to with the figure that is being typed */
  private typedLine?: GoodsLine = undefined

  get heading() { return `${this.readonly ? '' : this.shopinfo.mxid ? '编辑' : '新增'}${this.name}明细` }

  /** Keeps the figures consistent; purchases and stock-ins have their own arithmetic. */
  protected count(line: Line, field: string): Line { return countshoopinfo(line, field) }

  protected get hasPlace() { return !isUnchosen(this.shopinfo.ckbm) }

  private async placeInDefault() {
    const line: GoodsLine = this.shopinfo
    const { ckbm } = line
    const reply = await post('ckbm_default')
    if (!reply.ok) return toast(reply.error)
    // Who was quicker has chosen another one.
    if (!reply.data?.warehouseId || line.ckbm !== ckbm) return
    Object.assign(line, { ckid: reply.data.warehouseId, ckbm: reply.data.ckbm, ckmc: reply.data.ckmc, cwid: '', cwmc: unchosen })
  }

  /** How money is written; purchases have finer prices. */
  money(amount: unknown): unknown { return formatNum(amount) }

  /** The bill that the line is for. The goods chooser may lie between. */
  protected get bill() { return this.below?.shoplist ? below(this, 2) : this.below }

  /** Another choice was made in a row, or another text typed. */
  changed(_field: string): unknown { return this.followKind() }

  show(): unknown { return this.followKind() }

  /** What a line that was never saved starts with */
  protected setNew(_handed: GoodsLine) { return }

  /** The price at which goods are offered for a line of this kind */
  protected offeredPrice({ bzdj }: GoodsLine): unknown { return bzdj }

  /** Takes the prices of another grade or batch; `before` is what the former one costs. Lines without prices do nothing. */
  protected takeOffer?(offer: GoodsLine, before: GoodsLine): void

  /** Whether nobody has typed another price than that of the offer */
  protected isAsOffered(offer: GoodsLine): boolean {
    const price = this.shopinfo[this.priceField]
    return isEmpty(price) || (!this.typedPrice && numberOf(price) === numberOf(this.offeredPrice(offer)))
  }

  /** Another grade or batch of the goods was chosen: it may have prices of its own. */
  private followKind() {
    const { shopinfo: line, priced } = this
    if (!this.takeOffer || !line.spbm || isUnchosen(line.spdj) || (line.spdj === priced.spdj && line.pc === priced.pc)) return
    return this.act(async () => {
      const offers = await offersFor(this.bill ?? {}, this.below.ordertype, line.spbm)
      if (!offers) return
      const [offer, before] = [offers(line), offers(priced)]
      if (offer ?? before) this.takeOffer!(offer ?? {}, before ?? {})
      this.priced = { spdj: line.spdj, pc: line.pc }
    })
  }

  protected quantity(label = '数量'): LineField { return { field: 'goods_num', label, kind: 'quantity', starred: true } }
  protected packages(): LineField[] {
    return [{ field: 'xs', label: '箱数', kind: 'figure', counts: 'xs' }, { field: 'ps', label: '片数', kind: 'figure', counts: 'ps' }]
  }
  protected grade(): LineField { return { field: 'spdj', label: '商品等级', kind: 'choice', options: '商品等级' } }
  protected batch(): LineField { return { field: 'pc', label: '批次色号', kind: 'text', placeholder: '请输入或选择', pick: this.clickpc } }
  protected usage(): LineField { return { field: 'sywz', label: '使用位置', kind: 'text', placeholder: '请输入或选择', pick: this.clickoffset } }
  protected place(): LineField[] {
    return [
      { field: 'ckbm', label: '仓库编码', kind: 'text', readonly: true, pick: this.clickck },
      { field: 'ckmc', label: '仓库名称', kind: 'text', readonly: true, pick: this.clickck },
      { field: 'cwmc', label: '仓位名称', kind: 'text', readonly: true, pick: this.clickcw },
    ]
  }
  protected note(): LineField { return { field: 'sm', label: '说明', kind: 'remark', placeholder: '请输入说明信息' } }

  /** The rows that are always in sight. A line that is only looked at has no empty ones. */
  get firstRows() { return this.rows.filter(this.isFirst) }
  get otherRows() { return this.readonly ? [] : this.rows.filter((row) => !this.isFirst(row)) }

  private isFirst(row: LineField): boolean {
    const { field, kind } = row
    const value = this.shopinfo[field]
    if (this.readonly) return kind === 'quantity' || !(isUnchosen(value) || value === 0)
    if (this.isUnderReview) return kind === 'quantity' || !this.isClosed(row)
    return kind === 'quantity' || firstFields.has(field) || this.leading.includes(field) || this.missed.has(field)
  }

  /** Whether a row only shows its value now */
  isClosed({ field }: LineField): boolean { return this.readonly || (this.isUnderReview && !this.openFields.includes(field)) }

  private isAskedFor({ field, label }: LineField): boolean {
    return this.allChecks.some(([fails, message]) => missedBy(message) === label && fails({ ...this.shopinfo, [field]: '' }))
  }

  /** Whether the line can't be stored without what a row holds, or another row that the same choice fills, as far as the user can change it */
  isStarred(row: LineField): boolean {
    const { pick, starred } = row
    return !this.isClosed(row) && (starred || (pick ? this.rows.filter((one) => one.pick === pick) : [row]).some((one) => this.isAskedFor(one)))
  }

  /** How much lies in a box */
  get packing(): string {
    const { bzdw, bzgg, fzdw } = this.shopinfo
    return bzdw && bzgg && fzdw ? ` · 每${bzdw} ${bzgg} ${fzdw}` : ''
  }

  /** What stands beside the quantity: the area that it covers, and 可售 of the batch and the place that the line names */
  get beside(): string {
    const { shopinfo, stock, typedLine: line = shopinfo } = this
    const area = coveredBy(line, numberOf(line.goods_num))
    const free = stock && formatQuantity(sumOf(stock.filter((place) => fits(place, line)), ({ kskc }) => kskc))
    return [area && `= ${formatQuantity(area)} 平方`, stock?.length !== 0 && `可售 ${free ?? '…'} ${line.dw}`].filter(Boolean).join(' · ')
  }

  get unsaved() { return this.isEntered ? rowUnsaved : '' }

  private get kind() { return lineKind(this.bill?.ordertype) }
  /** Its own checks, then what the kind asks of every line */
  private get allChecks() { return [...this.checks, ...listed(this.kind?.required).map(([field, label]) => missing<Line & GoodsLine>(field, label))] }

  /** What the line comes to, beside the button; nothing in bills without money */
  get amount(): unknown { return this.kind?.amount === false ? undefined : this.shown(this.amountField) }
  /** A value of the line, as it will be when the figure that is being typed counts */
  shown(field: string): unknown { return (this.typedLine ?? this.shopinfo)[field] }

  load() {
    const { checkshopinfo: handed, checkindex = -1, index = 0 } = this.below ?? {}
    // Opened by its address alone, there is no line.
    if (!handed) return back()
    this.checkindex = Number(checkindex)
    this.isUnderReview = this.below?.isDraft === false
    this.handed = handed
    this.index = Number(index)
    const line: GoodsLine = this.shopinfo
    for (const field of Object.keys(line)) if (handed[field] !== undefined && handed[field] !== null) line[field] = handed[field]
    if (handed.shhkj) line.pc = handed.shhkj
    if (!numberOf(line.goods_num)) line.goods_num = this.startQuantity
    // A line that the bill has already keeps its figures: looking changes nothing.
    if (this.checkindex < 0) {
      this.setNew(handed)
      if (this.startsInDefault && !this.hasPlace) this.placeInDefault()
    }
    this.opened = JSON.stringify(line)
    this.priced = { spdj: line.spdj, pc: line.pc }
    this.isOffered = this.checkindex < 0 && line.goods_num === 1
    this.missed = new Set(this.rows.filter((row) => this.isStarred(row) && isUnchosen(line[row.field])).map(({ field }) => field))
    this.loadOptions()
    this.loadStock()
  }

  private async loadOptions() {
    const names = [...new Set(this.rows.flatMap(({ options = '' }) => !options || options in this.options ? [] : options))]
    const lists = names.length ? await dictionaries(...names) : []
    for (const [index, values] of lists.entries()) this.options[names[index]] = values
  }

  /** Asks once, for all batches: the line may come to name another one. What came from an order is promised already. */
  private async loadStock() {
    const { sellsFrom, readonly, shopinfo: { spbm, dhdh } } = this
    if (!sellsFrom || readonly || !isEmpty(dhdh)) return
    this.stock = undefined
    const reply = await post('pc_list', { spbm, glkc: 1, ...sellsFrom, offset: 0, limit: 1000 })
    this.stock = reply.ok ? reply.data.rows.filter(({ kskc }) => !isEmpty(kskc)) : []
  }

  private enter(line: Line, field: string, typed: unknown, counts: string | undefined): Line {
    return Object.assign(line, this.isOffered && counts === 'xs' && { ps: 0 }, { [field]: typed })
  }

  /** A figure is being typed: what is seen follows at once, the line only when the input is left. */
  preview(field: string, typed: string, counts: string | undefined) {
    this.isEntered = true
    const isCounted = counts && !Number.isNaN(numberOf(typed)) && (this.shopinfo.bzgg || !['xs', 'ps'].includes(counts))
    this.typedLine = isCounted ? this.count(this.enter({ ...this.shopinfo }, field, typed, counts), counts) : undefined
  }

  /** A figure was typed. One that is no number stays as it is and is refused when the line is saved. */
  calculate(field: string, typed: unknown, counts: string | undefined) {
    const line: GoodsLine = this.shopinfo
    this.typedLine = undefined
    const text = withoutCommas(typed)
    if (String(line[field] ?? '') === text) return
    this.enter(this.shopinfo, field, text, counts)
    if (Number.isNaN(numberOf(text))) toast('请输入数字！')
    else if (counts) {
      const problem = uncountable(line, counts)
      if (problem) toast(problem)
      this.count(this.shopinfo, counts)
    }
    if (['sl', 'xs', 'ps'].includes(counts!)) this.isOffered = false
    if (['jk', this.priceField, this.amountField].includes(counts!)) this.typedPrice = counts!
  }

  /** Steps the quantity; it never falls below 1. */
  step(by: 1 | -1) {
    const line: GoodsLine = this.shopinfo
    const quantity = numberOf(line.goods_num)
    if (Number.isNaN(quantity) || (by < 0 && quantity <= 1)) return
    this.isEntered = true
    this.isOffered = false
    line.goods_num = quantity + by
    this.count(this.shopinfo, 'sl')
  }

  is_yj(field: string) {
    const line: GoodsLine = this.shopinfo
    this.isEntered = true
    line[field] = !line[field]
  }

  clickoffset() { return open('/pages/goods/add_shop_offset') }
  clickpc() {
    const { spbm, dw, ordertype } = this.shopinfo
    return open('/pages/goods/add_shop_color', { spbm, dw, ordertype: ordertype || this.below?.ordertype })
  }
  clickck() { return chooseWarehouse('仓库', { qy: true }) }

  clickcw() {
    const { ckbm, ckmc } = this.shopinfo
    if (isUnchosen(ckbm)) return toast('请先选择仓库编码！')
    return chooseLocation('仓位', { ckbm, ckmc })
  }

  /** What the line holds once it is stored */
  protected finished(): Line { return { ...this.shopinfo } }

  /** The line as the bill gets it: one that was only looked at is the same. What is blank and was never there stays out. */
  private get result(): GoodsLine {
    const { checkindex, handed } = this
    if (checkindex >= 0 && JSON.stringify(this.shopinfo) === this.opened) return { ...handed }
    const finished: GoodsLine = this.finished()
    if (checkindex < 0) return finished
    const isBlank = (value: unknown) => isUnchosen(value) || (value === 0 && !this.zeroCounts)
    return { ...handed, ...Object.fromEntries(Object.entries(finished).filter(([field, value]) => !isBlank(value) || !isBlank(handed[field]))) }
  }

  /** Boxes, area and weight of a new line whose quantity was left as offered */
  private measureNew(line: GoodsLine) {
    if (this.checkindex >= 0 || !isEmpty(line.dzxj)) return
    const { jhje, cbje } = line
    this.count(line as Line, 'sl')
    line.jhje = jhje
    if ('cbje' in line) line.cbje = cbje
  }

  /** Why the line can't be stored */
  private get problem(): string {
    const texts = Object.entries(this.shopinfo).filter(([field]) => field !== 'url' && field !== 'imgurl')
    if (texts.some(([, value]) => special(value))) return '保存信息含有特殊字符！'
    const figures = this.rows.filter(({ kind, readonly }) => !readonly && ['figure', 'money', 'quantity'].includes(kind))
    const failed = this.allChecks.find(([fails]) => fails(this.shopinfo))
    if (failed) return failed[1]
    return figures.some(({ field }) => Number.isNaN(numberOf(this.shopinfo[field]))) ? '请输入数字！' : problemOfFigures(this.shopinfo)
  }

  save() {
    if (this.busy) return
    if (this.problem) return toast(this.problem)
    const { below, checkindex, index, result: line } = this
    this.measureNew(line)
    const lines: GoodsLine[] = below.shoplist2
    const position = checkindex < 0 ? lines.length : checkindex
    Object.assign(line, { rowno: position + 1, index, checkindex: position })
    lines.splice(position, 1, line)
    if ('goodshid2' in below) below.goodshid2 = true
    // The goods chooser shows on its row what was taken of it, while the row still stands for this batch.
    const row = below.shoplist?.[index]
    if (row && isOf(row, line)) Object.assign(row, { goods_num: line.goods_num, checkindex })
    back()
  }
}
