import type { Component } from 'vue'
import { brand, category, chooser, choice, dictionary, text, warehouse } from '@/components/filters/declare'
import { untold, type Figure } from '@/components/figure'
import type { Filter, OptionsFilter } from '@/components/filters/filter'
import type { Card } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import { unchosen } from '@/shared/input'
import type { Reply } from '@/core/request'
import type { GoodsLine } from '@/shared/lines'
import { chooseLocation } from '../choosers/goods'
import { toast } from '@/shell/feedback'
import { ListPage } from '../list/list-page'
import ReportView from './ReportView.vue'

export type { Figure } from '@/components/figure'

/** Figures that a tap doesn't open, by their labels; `write` is how each is shown. */
export const plainFigures = <Value>(values: Record<string, Value>, write: (value: Value) => unknown = (value) => value): Figure[] =>
  Object.entries(values).map(([label, value]) => ({ label, value: write(value) }))

/** A day among the figures; one that is missing isn't 0. */
export const dayFigure = (label: string, day: string | number): Figure => ({ label, value: formatDate(day, 3) || '-' })

/**
 * A report: rows of the server that can be searched, filtered and looked into.
 * A row is drawn from its `card`, with a picture from its `goods`, or from both, and shows its `figures`.
 */
export abstract class Report<Row extends object = GoodsLine> extends ListPage<Row> {
  static view: Component = ReportView

  hint = '搜索商品'
  /** What stands in an empty report */
  empty = '暂无信息'
  /** What the whole report is about, where that isn't a filter */
  get subject(): string { return '' }
  /** How many figures of a row stand beside each other */
  columns = 3
  /** The reply that has brought the first rows */
  protected told: Record<string, unknown> = {}
  /** Rows that show their figures in pieces */
  inPieces = new Set<Row>()
  /** A row can show its figures in pieces as well. */
  hasPieces = false
  /** Rows get a `number` that goes on from day to day. */
  isNumbered = false
  /** By what the rows are sorted at first, such as `dhje desc`. With it, a tap on the days over the rows turns their order round. */
  order = ''
  /** What a turned order goes by, where that is something else */
  protected turnsBy = ''
  /** What the back arrow does, where it does more than the back key */
  back?(): unknown

  /** What a row is, where it isn't goods */
  card(_row: Row): Card | undefined { return undefined }
  /** The goods of a row; a row with a card has them where the page says so. */
  goods(row: Row): GoodsLine | undefined { return this.card(row) ? undefined : row }
  /** What stands over a row of goods, such as its warehouse */
  place(_row: Row): string { return '' }
  /** A sentence under the goods, such as how an amount comes about */
  note(_row: Row): string { return '' }
  figures(_row: Row, _inPieces: boolean): Figure[] { return [] }
  /** Opens what a row stands for */
  open?(row: Row): unknown

  get ordername() { return this.order.endsWith(' asc') ? '升序' : '降序' }

  /** Turns the order of the rows. The server tells these orders from the first one by their two blanks. */
  orderevent() {
    const by = this.turnsBy || this.order.split(' ')[0]
    this.order = `${by}  ${this.ordername === '降序' ? 'asc' : 'desc'}`
    return this.reload()
  }

  protected body(): Record<string, unknown> { return { ...super.body(), ...this.order && { order: this.order } } }

  /** The totals that come with the first rows: the fields of the reply, and what they are called */
  totals: Record<string, string> = {}
  /** The figures of the whole report: from the reply that has brought its first rows, or from the rows */
  protected sumsOf(data: Record<string, unknown>): Figure[] {
    return Object.entries(this.totals).map(([field, label]) => ({ label, value: data[field] ?? 0 }))
  }
  /** What stands under the list. A page that was given a figure to explain shows that, whatever becomes of its rows. */
  get sums(): Figure[] {
    const sums = this.sumsOf(this.told)
    return this.list.isAnswered ? sums : sums.map(({ label }) => ({ label, value: untold }))
  }

  /** Rows and count lie in `data`, or `data` is the rows and the count beside it. */
  protected read(reply: Reply<unknown> & { ok: true }) {
    if (!this.list.rows.length) this.told = reply.data as Record<string, unknown> ?? {}
    return super.read(reply)
  }

  get sections() {
    if (!this.isNumbered) return super.sections
    let number = 0
    return super.sections.map(({ time, rows }) => ({ time, rows: rows.map((row) => ({ ...row, number: ++number })) }))
  }

  /** 切换件数, 切换数量 */
  qhxs(row: Row) {
    if (!this.inPieces.delete(row)) this.inPieces.add(row)
  }

  async reload(keepPlace = false) {
    this.inPieces.clear()
    await super.reload(keepPlace)
    await this.tellRefusal()
  }
}

/** The goods by which a report can be narrowed. `shoop` is the page's block that the goods chooser fills. */
export const goodsFilters = (shoop: object): Filter[] => [
  chooser('商品编码', 'spbm', '/pages/goods/select_shop', shoop),
  text('商品名称', 'spmc'), text('商品规格', 'spgg'), choice('商品等级', 'spdj', dictionary('商品等级')), text('批次色号', 'pc'),
]

export const newShoop = () => ({ spbm: unchosen })

/** 仓位, in the warehouse that is chosen in `within`. `shopinfo` is the page's block that the location chooser fills. */
export const locationFilter = (within: OptionsFilter, shopinfo: object): Filter =>
  chooser('仓位', 'cwmc', () => within.chosen ? chooseLocation('仓位', { ckbm: within.value, ckmc: within.shown }) : toast('请先选择仓库！'), shopinfo)

/** The warehouse and the place in it, as far as a row names them */
export const placeOf = ({ ckbm, ckmc, cwmc }: GoodsLine) => [ckmc || ckbm, cwmc].filter(Boolean).join(' ')

/** A report on the stock: the tabs that all of them have, and rows under their warehouse */
export abstract class StockReport<Row extends object = GoodsLine> extends Report<Row> {
  shoop = newShoop()
  protected warehouse = warehouse()
  tabs: Filter[] = [category(), brand(), this.warehouse]
  filters: Filter[] = goodsFilters(this.shoop)

  place(row: Row) { return placeOf(row) }
}
