import type { BillRow } from '../list/bill-list'
import { formatDate } from '@/shared/dates'
import { open } from '@/shell/stack'
import { Chooser } from '../chooser/chooser'

/**
 * Effective bills from whose lines another bill is made. A tap opens the lines of one (a `SourceLinePicker`), which fills
 * the bill that opened this page and closes both pages; it finds what was tapped in `chooseorder`.
 */
export abstract class SourceBills<Row extends BillRow & object> extends Chooser<Row> {
  /** The page with the lines of a bill */
  abstract lines: string
  chooseorder?: Row = undefined

  /** What the page of lines is told beside the number of the bill */
  protected about(_row: Row): Record<string, unknown> { return {} }

  day({ kdrq }: Row) { return formatDate(kdrq, 3) }

  tap(row: Row): unknown {
    this.chooseorder = row
    return open(this.lines, { id: this.idOf(row), xtdh: row.xtdh, enterindex: 3, ...this.about(row) })
  }
}
