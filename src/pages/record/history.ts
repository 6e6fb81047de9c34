import type { Endpoints } from '@/shared/endpoints'
import { Paging } from '@/core/paging'
import { post } from '@/core/request'
import { Page, type Query } from '@/shell/page'
import HistoryView from './HistoryView.vue'

export interface HistoryEntry {
  /** In milliseconds or as text */
  time: string | number
  title: string
  /** A document that a tap opens */
  link?: { text: string, open: () => unknown }
  lines: string[]
}

/** What happened to a record, drawn as a time line */
export abstract class History extends Page {
  static view = HistoryView
  list?: Paging<unknown>

  abstract readonly entries: HistoryEntry[]
}

/** What the server tells of a bill, by its system number; asked again whenever the page is shown */
export abstract class BillHistory<E extends 'recordcz_list' | 'recordorder_list'> extends History {
  abstract endpoint: E
  abstract entry(row: Endpoints[E][number]): HistoryEntry

  private xtdh = ''
  list = new Paging<Endpoints[E][number]>(() => post(this.endpoint, { xtdh: this.xtdh }))

  get entries() { return this.list.rows.map(this.entry) }

  load({ xtdh = '' }: Query) { this.xtdh = xtdh }
  show() { return this.list.restart() }
}
