import type { Component } from 'vue'
import { formatDate } from '@/core/dates'
import type { SourceLine, SourceLines } from '@/core/endpoints/source-lines'
import { fromServer, type Pair } from '@/core/field-maps'
import type { BillLines } from '@/core/goods-line'
import type { GoodsLine } from '@/core/lines'
import type { Written } from '@/core/write-back'
import { scan } from '@/phone/scanner'
import { below } from '@/shell/stack'
import { Chooser } from '../chooser/chooser'
import SourceLinesView from './SourceLinesView.vue'

/** Lines of earlier bills, of which some are ticked. */
export abstract class SourceLineList<Row extends SourceLine = SourceLine> extends Chooser<Row> {
  static view: Component = SourceLinesView

  multiple = true
  hint = '搜索单号、商品编码、商品名称'
  /** Quantities that a line shows under its goods */
  figures: [field: string, label: string][] = []

  /** Ticks are offered. */
  bjindex = false
  /** Lines arrive ticked. */
  arriveTicked = false
  /** Every line that was listed: it comes back as the user left it. */
  private known = new Map<string | number, Row>()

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
 * Makes lines of the bill that opened the page out of lines of earlier bills.
 * A picker names its endpoint, what it asks for, and how the fields of a line are called on the bill.
 */
export abstract class SourceLinePicker<Row extends SourceLine = SourceLine> extends SourceLineList<Row> {
  /** The server's and the bill's names of a line's fields */
  abstract map: Pair[]
  /** The new lines take the place of all that the bill has. */
  replaces = false

  private get orderdetail(): Pick<BillLines, 'list' | 'delid'> {
    const bill = below(this, Number(this.given.enterindex ?? 2) - 1) as { orderdetail?: BillLines } | undefined
    return bill?.orderdetail ?? { list: [], delid: [] }
  }

  /** The new line of a bill. It is neither saved nor cancelled, whatever its source is. */
  protected lineOf(row: Row): GoodsLine {
    const { bzdj, goodsId, url, imgurl } = row
    return { ...fromServer(this.map, row), ybzdj: bzdj, goodsId, url, imgurl, id: '', mxid: '', qxsl: '', qxrq: '' }
  }

  /** A picker that fills more than the lines adds it to this. */
  writeAll(rows: Row[]): Written {
    const { list, delid } = this.orderdetail
    const kept = this.replaces ? [] : list
    const removed = this.replaces ? list.flatMap(({ mxid }) => mxid || []) : []
    const added = rows.map((row, index) => ({ ...this.lineOf(row), rowno: kept.length + index + 1 }))
    return { isscreen: undefined, orderdetail: { list: [...kept, ...added], delid: [...new Set([...delid, ...removed])] } }
  }
}
