import { unchosen } from '@/shared/input'
import type { Written } from '@/core/write-back'
import { Chooser } from './chooser'
import { fill, heldRows, type WriteTable } from './write-table'

/** Several rows that the opener keeps as texts joined by commas. What it holds already is ticked, so that more can be added. */
export abstract class JoinedChooser<Row extends object> extends Chooser<Row> {
  multiple = true
  selectsAll = true
  counted = false

  /** Which fields of the opener get what of the rows */
  abstract targets: WriteTable<keyof Row & string>
  /** The source of the names, which read 请选择 when nothing was ticked */
  protected names?: keyof Row & string

  /** The rows behind the texts of the opener */
  protected get held() { return heldRows(this.targets, this.type, this.below) as Row[] }

  write(row: Row): Written { return fill(this.targets, this.type, (field) => row[field]) }

  writeAll(rows: Row[]): Written {
    return { isscreen: undefined, ...fill(this.targets, this.type, (field) => rows.map((row) => row[field]).join(',') || (field === this.names ? unchosen : '')) }
  }
}
