import type { Component } from 'vue'
import { remindinfo } from '@/shared/config/texts'
import type { Endpoint } from '@/shared/endpoints'
import { change, done, isOutdated, seenOf, Wish, type Seen } from '@/core/request'
import { jurisdiction } from '@/core/session'
import { choose, confirm, toast } from '@/shell/feedback'
import { CardList } from './card-list'
import TickListView from './TickListView.vue'

/** Something that can be done with ticked rows. */
export interface BatchAction {
  label: string
  /** The permission code that offers it; without one it is for all */
  right?: string
  danger?: boolean
  run: () => unknown
}

/** Actions that are wanted less often, behind one button */
export function behindMore(list: TickList<unknown>, rare: BatchAction[]): BatchAction[] {
  const offered = rare.filter(({ right }) => !right || jurisdiction(right))
  if (!offered.length) return []
  return [{
    label: '更多',
    async run() {
      if (!list.selection.size) return toast('请选择一条记录！')
      const index = await choose(offered.map(({ label }) => label))
      if (index !== undefined) return offered[index].run()
    },
  }]
}

/** A list in which several rows can be ticked, to do something with all of them. */
export abstract class TickList<Row = Record<string, unknown>> extends CardList<Row> {
  static view: Component = TickListView

  /** Ticks are offered. */
  bjindex = false

  /** Opens a row; a list without it only shows them. */
  edit?(row: Row): unknown

  /** What can be done with the ticked rows; a list without any offers no ticks. */
  get actions(): BatchAction[] { return [] }
  get offered() { return this.actions.filter(({ right }) => !right || jurisdiction(right)) }

  /** All rows that can be ticked; in a tree they lie within each other. */
  protected get tickable(): Row[] { return this.list.rows }

  /** The versions of the ticked rows that the user has seen */
  protected get seen(): Seen | undefined {
    const ticked = this.tickable.filter((row) => this.selection.has(this.idOf(row)))
    return seenOf(ticked.map((row) => [this.idOf(row), (row as { xgsj?: string }).xgsj]))
  }

  tap(row: Row) {
    if (this.bjindex) this.selection.toggle(this.idOf(row), row)
    else return this.edit?.(row)
  }

  bjchange() { this.bjindex = !this.bjindex }

  /** Rows that were asked for anew begin without ticks: nothing is done to what has left the screen. */
  async reload(keepPlace = false) {
    if (!keepPlace) this.selection.clear()
    await super.reload(keepPlace)
    this.selection.keep(this.list.rows.map(this.idOf))
  }

  backPress() {
    const wasChoosing = this.bjindex
    this.bjindex = false
    return wasChoosing
  }

  /** Has the server delete the ticked rows, after a question; `key` is what it calls their ids, `more` what else it wants to know. */
  protected async deleteTicked(endpoint: Endpoint, key = 'ids', more: object = {}) {
    const { ids } = this.selection
    if (!ids.length) return toast('请选择一条记录！')
    if (await confirm(remindinfo.title, remindinfo.del)) return this.change(endpoint, { [key]: ids.join('-'), ...more }, this.counted(remindinfo.delsucceed))
  }

  /** What is said once something was done with rows: with how many, where there are several */
  protected counted(told: string, count = this.selection.size) { return count > 1 ? `${count}${this.unit || '条记录'}${told}` : told }

  /** Has the server change or remove the ticked rows, and lists what has come of it. */
  protected change(endpoint: Endpoint, body: object, told: string) {
    return this.act(async () => {
      const reply = await change(endpoint, body, new Wish({ seen: this.seen }))
      if (!done(reply)) {
        toast(reply.error)
        // Before the next try the user sees what somebody else has made of them.
        return isOutdated(reply) && this.reload(true)
      }
      toast(told)
      this.selection.clear()
      await this.reload()
    })
  }
}
