import type { Component } from 'vue'
import { formatDate } from '@/shared/dates'
import type { ProcessingEntry } from '@/shared/endpoints/processing'
import type { SourceLine, SourceLines } from '@/shared/endpoints/source-lines'
import { fromServer, isEmpty, type Pair } from '@/shared/field-maps'
import type { BillLines } from '@/core/bill-lines'
import { countshoopinfo, type GoodsLine } from '@/shared/lines'
import { clean, numberOf, restOf, sharedOut, shareOf, sumOf } from '@/shared/numbers'
import type { Taking } from '@/shared/takes'
import type { Written } from '@/core/write-back'
import { scan } from '@/phone/scanner'
import { toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'
import { below } from '@/shell/stack'
import { newLineKey, type ProcessingLines } from '../bill/processing'
import { agreesToReplace } from '../bill/reminder'
import { Chooser } from '../chooser/chooser'
import type { Values } from '../editor/editor'
import SourceLinesView from './SourceLinesView.vue'

/** Lines of earlier bills, of which some are ticked. */
export abstract class SourceLineList<Row extends SourceLine = SourceLine> extends Chooser<Row> {
  static view: Component = SourceLinesView

  multiple = true
  hint = '搜索单号、商品编码、商品名称'
  /** Quantities and amounts that a line shows under its goods. Where lines are taken from, the last one is what is open of them. */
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

  /** A line as its card shows it */
  shown(row: Row): Row { return row }

  /** The ticked lines that another search has left: they are taken as well. */
  get unlisted(): Row[] {
    const listed = new Set(this.list.rows.map(this.idOf))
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
 * A picker names its endpoint, what it asks for, how the fields of a line are called on the bill, and which `taking` it is.
 */
export abstract class SourceLinePicker<Row extends SourceLine = SourceLine> extends SourceLineList<Row> {
  /** The server's and the bill's names of a line's fields */
  abstract map: Pair[]
  /** What bills of this kind take of such lines, where each can be taken once; without it all of a line is offered, again and again. */
  taking?: Taking
  /** The server's and the page's names of the processing that comes with the lines */
  machiningMap?: Pair[]

  /** The processing of all lines that were listed */
  private entries = new Map<string, Values[]>()
  /** How many lines are drawn: hundreds may be here at once, and few scroll down to all of them. */
  private drawn = 30

  /** A source bill was chosen on the page below. */
  get isBehindBills() { return Number(this.given.enterindex ?? 2) > 2 }
  /** The bill whose lines these are */
  protected get sourceBill(): Values { return (below(this) as { chooseorder?: Values } | undefined)?.chooseorder ?? {} }
  /** The new lines take the place of all that the bill has; so they do behind a list of bills. */
  replaces = false

  /** The bill that gets the lines */
  protected get bill(): { orderdetail?: BillLines, machininginfo?: ProcessingLines } & Values {
    return below(this, Number(this.given.enterindex ?? 2) - 1) as unknown as Values ?? {}
  }
  private get orderdetail(): Pick<BillLines, 'list' | 'delid' | 'saved'> { return this.bill.orderdetail ?? { list: [], delid: [], saved: [] } }

  load(query: Query) {
    super.load(query)
    if (this.isBehindBills) this.replaces = this.arriveTicked = this.bjindex = true
  }

  /** How much some lines of the bill take of a source */
  private heldBy(lines: readonly GoodsLine[], row: Row): number {
    const { link, passedOn } = this.taking!
    return sumOf(lines.filter((line) => String(line[link]) === String(this.idOf(row)) && !(passedOn && line[passedOn])), (line) => line.goods_num)
  }

  /** How much of a line this bill can still take: what is left, with what its saved version holds, less what stands on the page now */
  openOf(row: Row): number {
    if (!this.taking) return numberOf(row.sl)
    const { list, saved } = this.orderdetail
    const [open] = this.figures.at(-1)!
    const freed = this.taking.drafts ? this.heldBy(saved, row) : 0
    return Math.max(0, clean(numberOf(row[open]) + freed - (this.replaces ? 0 : this.heldBy(list, row))))
  }

  shown(row: Row): Row { return this.taking ? { ...row, [this.figures.at(-1)![0]]: this.openOf(row) } : row }

  /** Lines that arrive ticked are meant as a whole, and only those that are here can tell whether anything is left of them. */
  private get isWhole() { return !this.arriveTicked || this.list.rows.length >= this.list.total }

  async reload(keepPlace = false) {
    await super.reload(keepPlace)
    if (!this.isWhole) await this.list.rest()
  }

  isShown(_row: Row, position = 0) { return position < this.drawn }
  async reachBottom() {
    if (this.drawn < this.list.rows.length) this.drawn += 30
    else await super.reachBottom()
  }

  confirm(): unknown { return this.isWhole ? super.confirm() : this.act(this.confirmAll) }

  private async confirmAll() {
    await this.list.rest()
    if (this.list.state === 'error') toast(this.list.error)
    else super.confirm()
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
    if (!this.openOf(row)) return toast('此明细已没有可选数量！')
    return super.tap(row)
  }

  /** Ticks all of which something is left. */
  all() {
    super.all()
    for (const row of this.list.rows) if (!this.openOf(row)) this.selection.rows.delete(this.idOf(row))
  }

  get allTicked() {
    const rows = this.list.rows.filter((row) => this.openOf(row))
    return rows.length > 0 && rows.every((row) => this.selection.has(this.idOf(row)))
  }

  /** Works a line out anew of which only a part is taken; purchases have their own arithmetic. */
  protected count(line: GoodsLine): GoodsLine { return countshoopinfo(line, 'sl') }

  /** The new line of a bill. It is neither saved nor cancelled, whatever its source is. All parts of a line together cost what it does, however the price was rounded. */
  protected lineOf(row: Row): GoodsLine {
    const { bzdj, goodsId, url, imgurl } = row
    const line: GoodsLine = {
      ...fromServer(this.map, row), ybzdj: bzdj, goodsId, url, imgurl, id: '', mxid: '', detailId: '', lineKey: newLineKey(), qxsl: '', qxrq: '',
      ...this.taking && { [this.taking.link]: this.idOf(row) },
    }
    const quantity = this.openOf(row)
    if (quantity === numberOf(row.sl)) return { ...line, goods_num: quantity }
    const agreed = ['jhje', 'cgje'].filter((amount) => !isEmpty(line[amount])).map((amount) => [amount, restOf(line[amount], quantity, row.sl)])
    return { ...this.count({ ...line, goods_num: quantity }), ...Object.fromEntries(agreed) }
  }

  /** The same by the places where the goods lie. Together the lines cost what one would. */
  private linesOf(row: Row): GoodsLine[] {
    const line = this.lineOf(row)
    const kept = this.replaces ? [] : this.orderdetail.list
    const places = (row.places ?? []).map(({ sl, ...place }) =>
      [place, clean(sl - this.heldBy(kept.filter(({ ckbm, cwmc }) => ckbm === place.ckbm && cwmc === place.cwmc), row))] as const)
    const parts = sharedOut(numberOf(line.goods_num), places)
    if (parts.length < 2) return [{ ...line, ...parts[0]?.[0] }]
    const lines = parts.map(([place, goods_num]): GoodsLine =>
      ({ ...this.count({ ...line, ...place, goods_num, lineKey: newLineKey() }), jhje: shareOf(line.jhje, goods_num, line.goods_num) }))
    lines.at(-1)!.jhje = clean(numberOf(line.jhje) - sumOf(lines.slice(0, -1), ({ jhje }) => jhje))
    return lines
  }

  /** The processing of a picked line, as the bill names it */
  protected entryOf(entry: Values): ProcessingEntry { return fromServer(this.machiningMap!, entry) as ProcessingEntry }

  private processing(picked: [row: Row, lines: GoodsLine[]][]): Written {
    const { machininginfo } = this.bill
    if (!this.machiningMap || !machininginfo) return {}
    const kept = this.replaces ? [] : machininginfo.list
    const workOn = (row: Row): ProcessingEntry[] => {
      const isOf = (line: GoodsLine) => String(line[this.taking!.link]) === String(this.idOf(row))
      // It came with another part of the same line.
      if (kept.some(isOf)) return []
      // What the saved version of the bill has is offered to nobody, but it is free for this one.
      return this.entries.get(String(this.idOf(row)))?.map(this.entryOf) ?? machininginfo.saved.filter(isOf).map(({ machining }) => machining)
    }
    const added = picked.flatMap(([row, [line]]) => workOn(row).map((entry) => ({ ...line, machining: { ...entry, id: '', mxid: '', detailId: '' } })))
    const gone = this.replaces ? machininginfo.list.flatMap(({ machining }) => machining.mxid || []) : []
    return { machininginfo: { list: [...kept, ...added], delid: [...machininginfo.delid, ...gone] } }
  }

  /** A picker that fills more than the lines adds it to this. */
  writeAll(rows: Row[]): Written {
    const { list, delid } = this.orderdetail
    const kept = this.replaces ? [] : list
    const removed = this.replaces ? list.flatMap(({ mxid }) => mxid || []) : []
    const picked = rows.map((row): [Row, GoodsLine[]] => [row, this.linesOf(row)])
    const lines = picked.flatMap(([, parts]) => parts)
    for (const [index, line] of lines.entries()) line.rowno = kept.length + index + 1
    return {
      orderdetail: { list: [...kept, ...lines], delid: [...new Set([...delid, ...removed])] },
      ...this.processing(picked),
    }
  }

  /** The lines of the bill don't go for these unasked. */
  protected async finish(written: Written) {
    const { bill, orderdetail: { list }, replaces } = this
    if (!replaces || !list.length || await agreesToReplace(list, bill.linked)) super.finish(written)
  }
}
