import type { Component } from 'vue'
import type { Endpoint } from '@/core/endpoints'
import { done, post } from '@/core/request'
import { jurisdiction } from '@/core/session'
import { toast } from '@/shell/feedback'
import { CardList } from './card-list'
import TickListView from './TickListView.vue'

/** Something that can be done with ticked rows. */
export interface BatchAction {
  label: string
  /** The permission code that offers it */
  right: string
  danger?: boolean
  run: () => unknown
}

/** A list in which several rows can be ticked, to do something with all of them. */
export abstract class TickList<Row = Record<string, unknown>> extends CardList<Row> {
  static view: Component = TickListView

  /** Ticks are offered. */
  bjindex = false

  get mayAdd() { return false }
  add(): unknown { return }
  /** Opens a row; a list without it only shows them. */
  edit?(row: Row): unknown

  /** What can be done with the ticked rows; a list without any offers no ticks. */
  get actions(): BatchAction[] { return [] }
  get offered() { return this.actions.filter(({ right }) => jurisdiction(right)) }

  tap(row: Row) {
    if (this.bjindex) this.selection.toggle(this.idOf(row), row)
    else return this.edit?.(row)
  }

  bjchange() { this.bjindex = !this.bjindex }

  backPress() {
    const wasChoosing = this.bjindex
    this.bjindex = false
    return wasChoosing
  }

  /** Has the server take rows away, and lists what is left. */
  protected remove(endpoint: Endpoint, body: object, told: string) {
    return this.act(async () => {
      const reply = await post(endpoint, body)
      if (!done(reply)) return toast(reply.error)
      toast(told)
      this.selection.clear()
      await this.reload()
    })
  }
}
