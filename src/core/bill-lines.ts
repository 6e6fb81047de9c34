import type { Id } from '@/shared/id'
import { computed, markRaw, unref } from 'vue'
import { totalsOf, type BillTotals, type GoodsLine } from '@/shared/lines'
import { Model } from '@/shell/model'

/** Lines of a bill, with the saved ones that were removed since it was read. */
export class BillLines<Line extends GoodsLine = GoodsLine> extends Model {
  list: Line[] = []
  delid: Id[] = []
  /** The lines as the server has them: what they take of others is theirs to take again. */
  saved: readonly Readonly<Line>[] = []

  /** Summed up once for each change: a screen asks many times. */
  private sums = computed(() => totalsOf(this.list))
  get totals(): BillTotals { return unref(this.sums) }

  fill(lines: Line[]) {
    this.list = lines
    this.delid = []
    this.saved = markRaw(lines.map((line) => ({ ...line })))
  }

  remove(line: Line) {
    this.list = this.list.filter((other) => other !== line)
    if (line.mxid) this.delid.push(line.mxid)
  }

  /** Removes everything: lines of another origin take the place of these. */
  drop() { for (const line of this.list) this.remove(line) }
}
