import type { Component } from 'vue'
import { formatDate } from '@/shared/dates'
import type { SourceLine, SourceLines } from '@/shared/endpoints/source-lines'
import { fromServer, type Pair } from '@/shared/field-maps'
import type { BillLines } from '@/core/bill-lines'
import { countshoopinfo, type GoodsLine } from '@/shared/lines'
import { clean, numberOf, sumOf } from '@/shared/numbers'
import type { Written } from '@/core/write-back'
import { scan } from '@/phone/scanner'
import { toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'
import { below } from '@/shell/stack'
import type { ProcessedLine, ProcessingEntry } from '../bill/processing'
import { Chooser } from '../chooser/chooser'
import type { Values } from '../editor/editor'
import SourceLinesView from './SourceLinesView.vue'

interface Processed { list: ProcessedLine[], delid: unknown[] }

/** Lines of earlier bills, of which some are ticked. */
export abstract class SourceLineList<Row extends SourceLine = SourceLine> extends Chooser<Row> {
  static view: Component = SourceLinesView

  multiple = true
  hint = '搜索单号、商品编码、商品名称'
  /** Quantities and amounts that a line shows under its goods */
  figures: [field: string, label: string, isMoney?: boolean][] = []

  /** Ticks are offered. */
  bjindex = false
  /** Lines arrive ticked. */
  arriveTicked = false
  /** Every line that was listed: it comes back as the user left it. */
  protected known = new Map<string | number, Row>()

  idOf({ mxid }: Row) { return mxid }
  day({ kdrq }: Row) { return String(kdrq) }
  card({ xtdh }: Row) { return { title: xtdh } }
  nameOf({ spmc }: Row) { return String(spmc) }

  /** The ticked lines that another search has left: they are taken as well. */
  get unlisted(): Row[] {
    const listed = new Set((this.list.rows as Row[]).map(this.idOf))
    return this.chosen.filter((row) => !listed.has(this.idOf(row)))
  }

  protected read({ data }: { data: unknown }) {
    const reply = data as SourceLines
    const rows = (reply.detail ?? reply.rows ?? []) as Row[]
    return { rows: rows.map((row) => this.known.get(this.idOf(row)) ?? this.arrive(row, reply)), total: reply.total }
  }

  /** A line that wasn't listed before */
  protected arrive(row: Row, { image = [], imgurl = '', spidbyspbm = {} }: SourceLines): Row {
    const picture = image.find(({ billId }) => spidbyspbm[billId] === row.spbm)
    const line: Row = {
      ...row, kdrq: formatDate(row.kdrq, 3), pc: row.shhkj || row.pc, goodsId: row.spId ?? picture?.billId, url: picture?.url ?? '', imgurl,
    }
    this.known.set(this.idOf(line), line)
    if (this.arriveTicked) this.selection.add(this.idOf(line), line)
    return line
  }

  bjchange() { this.bjindex = !this.bjindex }

  /** The first tap on a line also begins the choice. */
  tap(row: Row) {
    if (this.bjindex) return super.tap(row)
    this.bjindex = true
    this.selection.add(this.idOf(row), row)
  }

  /** Who unticks lines that had arrived ticked wants to choose by hand: no other one stays or arrives ticked. */
  all() {
    const chooses = this.arriveTicked && this.allTicked
    super.all()
    if (!chooses) return
    this.selection.clear()
    this.arriveTicked = false
  }

  async scan() {
    const code = await scan()
    if (!code) return
    this.searchinfo = code
    return this.search()
  }
}

/**
 * Makes lines of the bill that opened the page out of lines of earlier bills. It is opened by the bill itself, or by a
 * list of source bills (`SourceBills`): then one of these was chosen, and its lines take the place of all that the bill has.
 * A picker names its endpoint, what it asks for, and how the fields of a line are called on the bill.
 */
export abstract class SourceLinePicker<Row extends SourceLine = SourceLine> extends SourceLineList<Row> {
  /** The server's and the bill's names of a line's fields */
  abstract map: Pair[]
  /** The field with what is still open of a line; without one all of it is taken. */
  openField?: string
  /** The field by which a line of the bill names the one that it was made from */
  link?: string
  /** What is open is already less what all saved bills hold, this one included. */
  countsSaved = false
  /** More than is open may be taken: whole boxes, say. */
  mayExceed = false
  /** The server's and the page's names of the processing that comes with the lines */
  machiningMap?: Pair[]

  /** The processing of all lines that were listed */
  private entries = new Map<string, Values[]>()

  /** A source bill was chosen on the page below. */
  get isBehindBills() { return Number(this.given.enterindex ?? 2) > 2 }
  /** The bill whose lines these are */
  protected get sourceBill(): Values { return (below(this) as { chooseorder?: Values } | undefined)?.chooseorder ?? {} }
  /** The new lines take the place of all that the bill has; so they do behind a list of bills. */
  replaces = false

  /** The bill that gets the lines */
  protected get bill(): { orderdetail?: BillLines, machininginfo?: Processed } & Values {
    return below(this, Number(this.given.enterindex ?? 2) - 1) as unknown as Values ?? {}
  }
  private get orderdetail(): Pick<BillLines, 'list' | 'delid'> { return this.bill.orderdetail ?? { list: [], delid: [] } }

  load(query: Query) {
    super.load(query)
    if (this.isBehindBills) this.replaces = this.arriveTicked = this.bjindex = true
  }

  /** How much of a line this bill can still take, counting what it holds of it already */
  openOf(row: Row): number {
    if (!this.openField) return numberOf(row.sl)
    const held = (isCounted: (line: GoodsLine) => boolean) => this.link
      ? sumOf(this.orderdetail.list.filter((line) => String(line[this.link!]) === String(this.idOf(row)) && isCounted(line)), (line) => line.goods_num) : 0
    const freed = this.replaces && this.countsSaved ? held(({ mxid }) => Boolean(mxid)) : 0
    const taken = this.replaces ? 0 : held(({ mxid }) => !(this.countsSaved && mxid))
    return Math.max(0, clean(numberOf(row[this.openField]) + freed - taken))
  }

  /** Lines of which nothing is left arrive without a tick. */
  protected arrive(row: Row, reply: SourceLines): Row {
    for (const entry of reply.machining ?? []) {
      const line = String(entry.detailId)
      const known = this.entries.get(line)?.filter(({ mxid }) => mxid !== entry.mxid) ?? []
      this.entries.set(line, [...known, entry])
    }
    const line = super.arrive(row, reply)
    if (!this.openOf(line)) this.selection.rows.delete(this.idOf(line))
    return line
  }

  tap(row: Row) {
    if (!this.mayExceed && !this.openOf(row)) return toast('此明细已没有可选数量！')
    return super.tap(row)
  }

  /** Ticks all of which something is left. */
  all() {
    super.all()
    if (!this.mayExceed) for (const row of this.list.rows as Row[]) if (!this.openOf(row)) this.selection.rows.delete(this.idOf(row))
  }

  get allTicked() {
    const rows = (this.list.rows as Row[]).filter((row) => this.mayExceed || this.openOf(row))
    return rows.length > 0 && rows.every((row) => this.selection.has(this.idOf(row)))
  }

  /** Works a line out anew of which only a part is taken; purchases have their own arithmetic. */
  protected count(line: GoodsLine): GoodsLine { return countshoopinfo(line, 'sl') }

  /** The new line of a bill. It is neither saved nor cancelled, whatever its source is; a whole line keeps its amounts. */
  protected lineOf(row: Row): GoodsLine {
    const { bzdj, goodsId, url, imgurl } = row
    const line: GoodsLine = {
      ...fromServer(this.map, row), ybzdj: bzdj, goodsId, url, imgurl, id: '', mxid: '', detailId: '', qxsl: '', qxrq: '',
      ...this.link && { [this.link]: this.idOf(row) },
    }
    const quantity = this.openOf(row) || numberOf(row.sl)
    return quantity === numberOf(row.sl) ? { ...line, goods_num: quantity } : this.count({ ...line, goods_num: quantity })
  }

  /** The processing of a picked line, as a new entry of the bill */
  protected entryOf(entry: Values): ProcessingEntry {
    return { ...fromServer(this.machiningMap!, entry), id: '', mxid: '', detailId: '' } as unknown as ProcessingEntry
  }

  private processing(picked: [row: Row, line: GoodsLine][]): Written {
    const { machininginfo } = this.bill
    if (!this.machiningMap || !machininginfo) return {}
    const added = picked.flatMap(([row, line]) => (this.entries.get(String(this.idOf(row))) ?? []).map((entry) => ({ ...line, machining: this.entryOf(entry) })))
    const gone = this.replaces ? machininginfo.list.flatMap(({ machining }) => machining.mxid || []) : []
    return { machininginfo: { list: [...this.replaces ? [] : machininginfo.list, ...added], delid: [...machininginfo.delid, ...gone] } }
  }

  /** A picker that fills more than the lines adds it to this. */
  writeAll(rows: Row[]): Written {
    const { list, delid } = this.orderdetail
    const kept = this.replaces ? [] : list
    const removed = this.replaces ? list.flatMap(({ mxid }) => mxid || []) : []
    const picked = rows.map((row, index): [Row, GoodsLine] => [row, { ...this.lineOf(row), rowno: kept.length + index + 1 }])
    return {
      isscreen: undefined, orderdetail: { list: [...kept, ...picked.map(([, line]) => line)], delid: [...new Set([...delid, ...removed])] },
      ...this.processing(picked),
    }
  }
}
