import { computed, unref } from 'vue'
import type { Id } from '@/shared/id'
import { totalsOf, type BillTotals, type GoodsLine } from '@/shared/lines'
import { EditedRows } from './edited-rows'

/** The lines of a bill. What the saved ones take of others is theirs to take again. */
export class BillLines<Line extends GoodsLine = GoodsLine> extends EditedRows<Line> {
  protected idOf({ mxid }: Line) { return mxid as Id }

  /** Summed up once for each change: a screen asks many times. */
  private sums = computed(() => totalsOf(this.list))
  get totals(): BillTotals { return unref(this.sums) }

  remove(line: Line) {
    this.list = this.list.filter((other) => other !== line)
    if (line.mxid) this.delid.push(line.mxid)
  }

  /** Removes everything: lines of another origin take the place of these. */
  drop() { for (const line of this.list) this.remove(line) }
}
