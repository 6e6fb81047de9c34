import { markRaw } from 'vue'
import type { Id } from '@/shared/id'
import { Model } from '@/shell/model'

const textOf = (value: unknown) => typeof value === 'object' && value ? JSON.stringify(value) : String(value ?? '')
/** Servers send as a number what they got as a text. */
export const isSame = (one: unknown, other: unknown) => textOf(one) === textOf(other)

/** A part of a page in which something is entered: it keeps that while the page reads its record anew, and gives what puts it back. */
export interface Keeper { keepTyped(): () => void }
export const isKeeper = (part: unknown): part is Keeper => part instanceof Model && 'keepTyped' in part

/** Rows of a bill, with the saved ones that were removed since it was read */
export abstract class EditedRows<Row extends object> extends Model implements Keeper {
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

  /** Rows that were changed are put back as a whole, since their figures hang together, new ones as well, and others go again, unless somebody else has changed them. */
  keepTyped(): () => void {
    const { list, delid, saved, idOf } = this
    const [typed, before] = [list, saved].map((rows) => new Map(rows.map((row) => [idOf(row), row])))
    return () => {
      // Those that follow a removed one have only moved up.
      const isLeft = (row: Row) => Object.entries(before.get(idOf(row)) ?? {}).every(([field, value]) => field === 'rowno' || isSame(row[field as keyof Row], value))
      const left = this.list.filter(isLeft)
      const gone = new Set(left.map(idOf).filter((id) => delid.includes(id)))
      for (const row of left) Object.assign(row, typed.get(idOf(row)))
      this.list = [...this.list.filter((row) => !gone.has(idOf(row))), ...list.filter((row) => !idOf(row))]
      this.delid.push(...gone)
    }
  }
}
