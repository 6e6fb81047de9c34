import type { ProcessingEntry } from '@/shared/endpoints/processing'
import { markRaw } from 'vue'
import { toServer, type Pair } from '@/shared/field-maps'
import type { Id } from '@/shared/id'
import { special } from '@/shared/input'
import { rkcountprocess, type GoodsLine } from '@/shared/lines'
import { numberOf, sumOf } from '@/shared/numbers'
import { toast } from '@/shell/feedback'
import { Model } from '@/shell/model'

/** A goods line with what is done to it */
export type ProcessedLine = GoodsLine & { machining: ProcessingEntry }

/** By which an entry and its line know each other: the id of the line, or the key that a new one was made with */
const keyOf = ({ mxid, lineKey }: GoodsLine) => mxid || lineKey

let lastKey = 0
/** The key of a new line, which may come with its processing */
export const newLineKey = () => ++lastKey

export const newEntry = (): ProcessingEntry => ({ jgqsl: '', jgxq: '', jghsl: '', jglb: '', jglbId: '', jjdw: '', jjsl: '', jgdj: '', jgje: '' })

/** Why an entry can't be taken as it is; nothing when it can */
export function problemOfEntry(entry: ProcessingEntry): string {
  const { jgqsl, jghsl, jjsl, jgdj, jgje } = entry
  if (Object.values(entry).some(special)) return '保存信息含有特殊字符！'
  if (!numberOf(jgqsl)) return '加工前数量不能为空！'
  if (!numberOf(jghsl)) return '加工后数量不能为空！'
  return [jjsl, jgdj, jgje].some((figure) => Number.isNaN(numberOf(figure))) ? '请输入数字！' : ''
}

/** 加工明细 of a bill: entries hung on goods lines that are marked for processing */
export class ProcessingLines extends Model {
  list: ProcessedLine[] = []
  /** Saved entries that were removed since the bill was read */
  delid: Id[] = []
  /** The entries as the server has them */
  saved: readonly Readonly<ProcessedLine>[] = []
  /** The entry that is being edited: a copy, so closing the panel changes nothing. Choosers write the category into it. */
  info = newEntry()
  shown = false
  isdisabled = false
  private info_index = -1
  private lines: () => GoodsLine[]
  private isOffered: (line: GoodsLine) => boolean

  /** Processing is offered for lines that are marked for it, unless the bill says otherwise. */
  constructor(lines: () => GoodsLine[], isOffered = ({ jg }: GoodsLine) => Boolean(jg)) {
    super()
    this.lines = lines
    this.isOffered = isOffered
  }

  /** The lines to which processing can be added */
  get shoplist() { return this.lines().filter(this.isOffered) }
  /** One of these lines isn't saved yet: entries couldn't say to which line they belong. */
  get issave() { return this.shoplist.some(({ mxid }) => !mxid) }
  get machiningsum() { return sumOf(this.list, ({ machining }) => machining.jgje) }

  fill(list: ProcessedLine[]) {
    this.list = list
    this.delid = []
    this.saved = markRaw(list.map((entry) => ({ ...entry })))
  }

  /** The entries as a save sends them. One that can't name its line by an id says in which row of the same save that stands. */
  sent(map: Pair[]) {
    const rows = new Map(this.lines().map((line, index) => [keyOf(line), index + 1]))
    const items = this.list.map((entry, index) => {
      const item = toServer(map, { ...entry.machining, rowno: index + 1 })
      return item.detailId || !keyOf(entry) ? item : { ...item, detailRowno: rows.get(keyOf(entry)) }
    })
    return { items, deleteIds: this.delid }
  }

  /** Opens an entry; `disabled` is worked out anew each time. */
  getIndex1(index: number, disabled: boolean) {
    this.info_index = index
    this.isdisabled = disabled
    this.info = { ...newEntry(), ...this.list[index].machining }
    this.shown = true
  }

  calculate(field: string) { rkcountprocess(this.info, field) }

  jiagongsave() {
    const problem = problemOfEntry(this.info)
    if (problem) return toast(problem)
    this.list[this.info_index].machining = { ...this.info }
    this.shown = false
  }

  remove({ machining }: Pick<ProcessedLine, 'machining'>) { this.drop((entry) => entry.machining === machining) }

  /** A goods line goes, and its processing with it. */
  removeOf(line: GoodsLine) {
    const key = keyOf(line)
    if (key) this.drop((entry) => keyOf(entry) === key)
  }

  /** All goods lines go. */
  clear() { this.drop(() => true) }

  /** Removes some entries; those that are saved go with the next save. */
  private drop(isGone: (entry: ProcessedLine) => boolean) {
    const gone = this.list.filter(isGone)
    this.list = this.list.filter((entry) => !gone.includes(entry))
    this.delid.push(...gone.flatMap(({ machining }) => machining.mxid || []))
  }
}
