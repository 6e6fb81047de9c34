import type { Component } from 'vue'
import { dictionary } from '@/components/filters/declare'
import { special, unchosen } from '@/core/input'
import { countshoopinfo, type GoodsLine } from '@/core/lines'
import { isEmpty } from '@/core/field-maps'
import { clean, fixed, numberOf } from '@/core/numbers'
import { toast } from '@/shell/feedback'
import { Page } from '@/shell/page'
import { back, open } from '@/shell/stack'
import LineEditorView from './LineEditorView.vue'

/** A row of a line editor. Leaving a typed figure runs the arithmetic for `counts`, or for the field itself. */
export interface LineField {
  field: string
  label: string
  kind: 'text' | 'figure' | 'money' | 'choice' | 'date' | 'remark' | 'quantity'
  required?: boolean
  placeholder?: string
  /** Which change the arithmetic is told of; none for figures on which nothing depends */
  counts?: string
  /** The option list of a choice */
  options?: string
  /** Opens a page that fills the field */
  pick?: () => unknown
  /** Shown only */
  readonly?: boolean
}

/** Why a line can't be saved yet: the first message whose test holds */
export type LineCheck<Line> = [fails: (line: Line) => boolean, message: string]

const isUnchosen = (value: unknown) => isEmpty(value) || value === unchosen
export const missing = <Line extends GoodsLine>(field: string, label: string): LineCheck<Line> => [(line) => isUnchosen(line[field]), `${label}不能为空！`]
export const noNumber = <Line extends GoodsLine>(field: string, label: string): LineCheck<Line> =>
  [(line) => isEmpty(line[field]) || Number.isNaN(numberOf(line[field])), `${label}不能为空！`]

/**
 * Edits one goods line. The page below, a bill or the goods chooser, hands it over in `checkshopinfo` with its place
 * in `shoplist2`; saving puts the line there. A kind names its fields, its rows and its checks.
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
  showsStandard = true
  /** The line can only be looked at. */
  readonly = false

  options: Record<string, string[]> = {}
  /** Where the line stands in `shoplist2`; -1 for a new one */
  private checkindex = -1
  private index = 0

  get heading() { return `${this.readonly ? '' : this.shopinfo.mxid ? '编辑' : '新增'}${this.name}明细` }

  /** Keeps the figures consistent; purchases and stock-ins have their own arithmetic. */
  protected count(line: Line, field: string): Line { return countshoopinfo(line, field) }

  /** What a line that was never saved starts with: the price that the goods list offers, and the discount that follows from it */
  protected setNew(handed: GoodsLine) {
    const line: GoodsLine = this.shopinfo
    const [standard, quantity] = [numberOf(handed.ybzdj), numberOf(line.goods_num)]
    line.jqje = clean(standard * quantity)
    if (isEmpty(handed.bzdj)) return
    if (isEmpty(line.jhdj)) line.jhdj = handed.bzdj
    if (isEmpty(line.jhje)) line.jhje = clean(numberOf(line.jhdj) * quantity)
    if (isEmpty(line.jk)) line.jk = standard ? Number(fixed(numberOf(line.jhdj) / standard, 2)) : 0
  }

  load() {
    const { checkshopinfo: handed = {}, checkindex = -1, index = 0 } = this.below ?? {}
    this.checkindex = Number(checkindex)
    this.index = Number(index)
    const line: GoodsLine = this.shopinfo
    for (const field of Object.keys(line)) if (handed[field] !== undefined && handed[field] !== null) line[field] = handed[field]
    if (handed.shhkj) line.pc = handed.shhkj
    if (!numberOf(line.goods_num)) line.goods_num = 1
    if (!line.mxid) this.setNew(handed)
    this.loadOptions()
  }

  private async loadOptions() {
    const names = new Set(this.rows.map(({ options }) => options).filter((name) => name !== undefined))
    await Promise.all([...names].map(async (name) => this.options[name] = await dictionary(name)()))
  }

  /** A figure was typed. One that is no number stays as it is and is refused when the line is saved. */
  calculate(field: string, typed: unknown, counts: string | undefined) {
    const line: GoodsLine = this.shopinfo
    const text = typeof typed === 'string' ? typed.replaceAll(',', '').trim() : typed
    if (String(line[field] ?? '') === text) return
    line[field] = text
    if (Number.isNaN(numberOf(text))) toast('请输入数字！')
    else if (counts) this.count(this.shopinfo, counts)
  }

  /** Steps the quantity; it never falls below 1. */
  step(by: 1 | -1) {
    const line: GoodsLine = this.shopinfo
    const quantity = numberOf(line.goods_num)
    if (Number.isNaN(quantity) || (by < 0 && quantity <= 1)) return
    line.goods_num = quantity + by
    this.count(this.shopinfo, 'sl')
  }

  is_yj(field: string) {
    const line: GoodsLine = this.shopinfo
    line[field] = !line[field]
  }

  clickoffset() { return open('/pages/goods/add_shop_offset') }
  clickpc() { return open('/pages/goods/add_shop_color', { spbm: this.shopinfo.spbm, dw: this.shopinfo.dw }) }
  clickck() { return open('/pages/entrepot/add_cangku', { qy: true }) }

  clickcw() {
    const { ckbm, ckmc } = this.shopinfo
    if (isUnchosen(ckbm)) return toast('请先选择仓库编码！')
    return open('/pages/entrepot/add_cangwei', { ckbm, ckmc })
  }

  /** What the line holds once it is stored */
  protected finished(): Line { return { ...this.shopinfo } }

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
    const failed = this.checks.find(([fails]) => fails(this.shopinfo))
    if (failed) return failed[1]
    return figures.some(({ field }) => Number.isNaN(numberOf(this.shopinfo[field]))) ? '请输入数字！' : ''
  }

  save() {
    if (this.problem) return toast(this.problem)
    const { below, checkindex, index } = this
    const line: GoodsLine = this.finished()
    this.measureNew(line)
    const lines: GoodsLine[] = below.shoplist2
    const position = checkindex < 0 ? lines.length : checkindex
    Object.assign(line, { rowno: position + 1, index, checkindex: position })
    lines.splice(position, 1, line)
    if ('goodshid2' in below) below.goodshid2 = true
    // The goods chooser shows on its row what was taken of it, while the row still stands for these goods.
    const row = below.shoplist?.[index]
    if (row?.goodsId === line.goodsId) Object.assign(row, { goods_num: line.goods_num, checkindex })
    back()
  }
}
