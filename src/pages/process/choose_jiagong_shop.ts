import { deepCopy } from '@/shared/copy'
import type { ProcessingEntry } from '@/shared/endpoints/processing'
import { rkcountprocess, type GoodsLine } from '@/shared/lines'
import { sumOf } from '@/shared/numbers'
import { writeInto } from '@/core/write-back'
import { newEntry, problemOfEntry, type ProcessedLine } from '@/families/bill/processing'
import { toast } from '@/shell/feedback'
import { Page } from '@/shell/page'
import { back } from '@/shell/stack'

/** A line of the bill; what was entered for it here hangs on it. */
type OfferedLine = GoodsLine & { machining?: ProcessingEntry }

const isProcessed = (line: OfferedLine): line is ProcessedLine => line.machining !== undefined

const entryOf = ({ id, mxid, sywz, spbm, spgg, goods_num = '' }: GoodsLine): ProcessingEntry =>
  ({ ...newEntry(), id, detailId: mxid, sywz, jczbm: spbm, jczgg: spgg, jgqsl: goods_num })

/** 选择加工商品: a tap on a goods line says what is done to it; the bill gets all such lines at once. */
export default class ChooseProcessedGoods extends Page {
  /** Copies of the lines that the bill offers, and those of them that are shown */
  listinit: OfferedLine[] = []
  list: OfferedLine[] = []
  searchinfo = ''
  /** What was searched for last */
  searched = ''

  /** The entry in the panel; the chooser of categories writes into it. */
  machining = newEntry()
  shown = false
  private line: OfferedLine | undefined

  get savelist() { return this.listinit.filter(isProcessed) }
  get machiningnumber() { return this.savelist.length }
  get machiningsum() { return sumOf(this.savelist, ({ machining }) => machining.jgje) }

  load() {
    this.listinit = deepCopy(this.below?.machininginfo?.shoplist ?? [])
    this.list = this.listinit
    this.title = `选择加工商品(${this.list.length})`
  }

  /** A further search looks among the lines already found; an empty one shows all again. */
  search() {
    const searched = this.searched = this.searchinfo.trim()
    const lines = searched ? this.list : this.listinit
    this.list = lines.filter(({ spbm, pc, spmc }) => [spbm, pc, spmc].some((value) => String(value ?? '').includes(searched)))
  }

  getIndex(line: OfferedLine) {
    this.line = line
    this.machining = { ...line.machining ?? entryOf(line) }
    this.shown = true
  }

  calculate(field: string) { rkcountprocess(this.machining, field) }

  jiagongsave() {
    const problem = problemOfEntry(this.machining)
    if (problem) return toast(problem)
    this.line!.machining = { ...this.machining }
    this.shown = false
  }

  remove(line: OfferedLine) {
    this.listinit = this.listinit.filter((other) => other !== line)
    this.list = this.list.filter((other) => other !== line)
  }

  confirm() {
    const { below, savelist } = this
    writeInto(below, { machininginfo: { list: [...below?.machininginfo?.list ?? [], ...savelist] } })
    back()
  }
}
