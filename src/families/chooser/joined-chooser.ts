import { unchosen } from '@/shared/input'
import type { Written } from '@/core/write-back'
import { Chooser } from './chooser'
import { fill, heldRows } from './roles'

/** Several rows that the opener keeps as texts joined by commas. What it holds already is ticked, so that more can be added. */
export abstract class JoinedChooser<Row extends object> extends Chooser<Row> {
  multiple = true
  selectsAll = true
  counted = false

  /** The source of the names, which read 请选择 when nothing was ticked */
  protected names?: keyof Row & string

  /** The rows behind the texts of the opener */
  protected get held() { return heldRows(this.role?.fills, this.below) as Row[] }

  writeAll(rows: Row[]): Written {
    return fill(this.role?.fills, (field) => rows.map((row) => (row as Record<string, unknown>)[field]).join(',') || (field === this.names ? unchosen : ''))
  }
}
