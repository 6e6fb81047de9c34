import type { Card } from '@/components/list/card'
import { Selection } from '@/core/selection'
import { ListPage } from './list-page'

/** A list whose rows are cards that can be ticked. */
export abstract class CardList<Row = Record<string, unknown>> extends ListPage<Row> {
  selection = new Selection<Row>()
  /** What is ticked, after the count */
  unit = '条记录'

  abstract idOf(row: Row): string | number
  /** Whether a row isn't in use any more: it is drawn pale. */
  isOff(_row: Row): boolean { return false }
  /** What a row shows */
  abstract card(row: Row): Card

  /** Whether everything that is listed is ticked */
  get allTicked() {
    const { rows } = this.list
    return rows.length > 0 && rows.every((row) => this.selection.has(this.idOf(row)))
  }

  all() {
    const wasAll = this.allTicked
    this.selection.clear()
    if (!wasAll) for (const row of this.list.rows) this.selection.add(this.idOf(row), row)
  }
}
