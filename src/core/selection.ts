import type { Id } from '@/shared/id'

/** Ticked rows by their ids, in the order of ticking; they stay ticked when the list loads anew. */
export class Selection<Row = unknown> {
  rows = new Map<Id, Row>()

  get size() { return this.rows.size }
  get ids(): Id[] { return [...this.rows.keys()] }
  get chosen(): Row[] { return [...this.rows.values()] }

  has(id: Id) { return this.rows.has(id) }
  clear() { this.rows.clear() }

  /** Unticks all others. */
  keep(ids: readonly Id[]) {
    const kept = new Set(ids)
    for (const id of this.ids) if (!kept.has(id)) this.rows.delete(id)
  }

  toggle(id: Id, row: Row) {
    if (!this.rows.delete(id)) this.rows.set(id, row)
  }

  add(id: Id, row: Row) {
    this.rows.set(id, row)
  }
}
