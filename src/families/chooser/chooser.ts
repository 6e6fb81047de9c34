import type { Component } from 'vue'
import { jurisdiction } from '@/core/session'
import { writeInto, type Written } from '@/core/write-back'
import { toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'
import { below, leave, open } from '@/shell/stack'
import { CardList } from '../list/card-list'
import ChooserView from './ChooserView.vue'
import { fill, type Role } from './roles'

/**
 * A list whose rows are chosen for the page below: a tap writes the row there and goes back.
 * `type` of the address says which fields of that page are meant.
 */
export abstract class Chooser<Row extends object = Record<string, string>> extends CardList<Row> {
  static view: Component = ChooserView

  /** What the opener passed on: its `type`, filters and context */
  given: Query = {}
  /** The title says how many rows there are. */
  counted = true
  /** The list stays as it was loaded when the user comes back to it. */
  loadsOnce = false
  /** The page that adds a record, and the right that it needs */
  adds?: { page: string, right?: string, query?: Record<string, unknown> }

  /** Several rows are ticked and taken together. */
  multiple = false
  /** All that is listed can be ticked at once. */
  selectsAll = false
  /** What is said when nothing was ticked; without it an empty choice is allowed and clears the field. */
  required = ''
  /** What the opener has chosen already: it is ticked from the start, so that 确认 alone changes nothing. */
  protected get held(): Row[] { return [] }

  /** What the page was opened for, which says what a choice fills */
  get role(): Role | undefined { return undefined }

  /** What a chosen row leaves in the opener. `isscreen: undefined` lets a list reload when it is shown. */
  write(row: Row): Written { return fill(this.role?.fills, (field) => (row as Record<string, unknown>)[field]) }
  /** The same for ticked rows */
  writeAll(_rows: Row[]): Written { return {} }

  /** Which fields of the opener are meant */
  get type() { return this.given.type ?? '1' }

  get heading() { return this.counted ? super.heading : this.name }
  get mayAdd() { return Boolean(this.adds) && (!this.adds!.right || jurisdiction(this.adds!.right)) }

  load(query: Query) {
    this.given = query
    if (this.multiple) for (const row of this.held) this.selection.add(this.idOf(row), row)
  }

  show() {
    if (!this.loadsOnce || !this.list.rows.length) super.show()
  }

  add() { return open(this.adds!.page, { enterindex: 3, named: this.unfound, ...this.adds!.query }) }

  /** Ticks what is listed, or none of it; what was ticked before a search stays. */
  all() {
    const { allTicked } = this
    for (const row of this.list.rows) if (this.selection.has(this.idOf(row)) === allTicked) this.selection.toggle(this.idOf(row), row)
  }

  tap(row: Row) {
    if (this.multiple) this.selection.toggle(this.idOf(row), row)
    else this.choose(row)
  }

  /** Takes a row: one of the list, or one that was just added by the page above. */
  choose(row: Row) {
    if (this.below) this.finish(this.write(row))
  }

  /** The ticked rows in the order of ticking, also those that a search hides or the list no longer has */
  get chosen(): Row[] { return this.selection.chosen }
  /** How a ticked row is named where the list doesn't show it */
  nameOf(row: Row): string { return this.card(row).title }

  confirm() {
    // A second tap, while the page slides away
    if (!this.below) return
    const { chosen, required } = this
    if (!chosen.length && required) return toast(required)
    this.finish(this.writeAll(chosen))
  }

  /** The pages between this one and the one that is written to close as well. */
  protected finish(written: Written) {
    const depth = Number(this.given.enterindex ?? 2)
    const opener = below(this, depth - 1)
    if (!opener) return
    writeInto(opener, { isscreen: 1, ...written })
    leave(below(this, depth - 2) ?? this)
  }
}
