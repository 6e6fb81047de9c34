import { sent } from '@/core/input'
import type { Query } from '@/shell/page'
import { Chooser } from './chooser'
import { fill, type WriteTable } from './write-table'

const partsOf = (joined: unknown): string[] => String(sent(joined) ?? '').split(',').filter(Boolean)

/** Several rows that the opener keeps as texts joined by commas. What it holds already is ticked, so that more can be added. */
export abstract class JoinedChooser<Row extends object> extends Chooser<Row> {
  multiple = true
  selectsAll = true
  counted = false

  /** Which fields of the opener get what of the rows */
  abstract targets: WriteTable<keyof Row & string>

  load(query: Query) {
    super.load(query)
    for (const row of this.held) this.selection.add(this.idOf(row), row)
  }

  /** The rows behind the texts of the opener */
  private get held(): Row[] {
    const columns = Object.entries(this.targets[this.type] ?? {}).flatMap(([block, fields]) =>
      Object.entries(fields).map(([field, source]) => [source, partsOf(this.below?.[block]?.[field])] as const))
    return columns[0]?.[1].map((_, index) => Object.fromEntries(columns.map(([source, parts]) => [source, parts[index]])) as Row) ?? []
  }

  writeAll(rows: Row[]) {
    return { isscreen: undefined, ...fill(this.targets, this.type, (field) => rows.map((row) => row[field]).join(',')) }
  }
}
