import { markRaw } from 'vue'
import type { Id } from '@/shared/id'
import { Model } from '@/shell/model'

const textOf = (value: unknown) => typeof value === 'object' && value ? JSON.stringify(value) : String(value ?? '')
/** Servers send as a number what they got as a text. */
export const isSame = (one: unknown, other: unknown) => textOf(one) === textOf(other)

/** Rows of a bill, with the saved ones that were removed since it was read */
export abstract class EditedRows<Row extends object> extends Model {
  list: Row[] = []
  delid: Id[] = []
  /** The rows as the server has them */
  saved: readonly Readonly<Row>[] = []

  /** The id of a saved row */
  protected abstract idOf(row: Row): Id

  fill(rows: Row[] = []) {
    this.list = rows
    this.delid = []
    this.saved = markRaw(rows.map((row) => ({ ...row })))
  }

  /**
   * Keeps what was done to the rows while they are read anew, and gives what does it again: rows that were changed, as a whole
   * since their figures hang together, new ones, and the removal of others, unless somebody else has changed them.
   */
  keepTyped(): () => void {
    const { list, delid, saved, idOf } = this
    const [typed, before] = [list, saved].map((rows) => new Map(rows.map((row) => [idOf(row as Row), row as Row])))
    return () => {
      // Those that follow a removed one have only moved up.
      const isLeft = (row: Row) => Object.entries(before!.get(idOf(row)) ?? {}).every(([field, value]) => field === 'rowno' || isSame(row[field as keyof Row], value))
      const left = this.list.filter(isLeft)
      const gone = new Set(left.map(idOf).filter((id) => delid.includes(id)))
      for (const row of left) Object.assign(row, typed!.get(idOf(row)))
      this.list = [...this.list.filter((row) => !gone.has(idOf(row))), ...list.filter((row) => !idOf(row))]
      this.delid.push(...gone)
    }
  }
}
