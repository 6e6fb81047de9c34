import type { Component } from 'vue'
import { toast } from './feedback'
import { Model } from './model'
import { below } from './stack'

/** The values behind the "?" of a page's address. */
export type Query = Record<string, string>

/** No answer came to a change: nobody knows whether it has happened. It ends the action that wanted the change; its message says what to do. */
export class Unanswered extends Error {}

/** Runs an action of something within a page. Without an answer that stays as it is, to be tried again. */
export const actWithin = <T>(page: Pick<Page, 'act'>, action: () => Promise<T>): Promise<T | undefined> => page.act(async () => {
  try {
    return await action()
  } catch (error) {
    if (!(error instanceof Unanswered)) throw error
    toast(error.message)
    return undefined
  }
})

/** What a screen holds and does. The shell calls its hooks; its template, or that of its family, draws it. */
export abstract class Page extends Model {
  /** Draws the pages that have no template of their own. */
  static view?: Component
  /** One of the pages of the tab bar. */
  static tab = false

  title = '筑邦云账'
  /** An action is under way: its buttons rest until it has ended. */
  busy = false

  /** The page has been opened; `query` holds the decoded values of its address. */
  load(_query: Query): unknown { return }
  /** The page has come to the front: after `load`, and whenever the pages above it are gone. */
  show(): unknown { return }
  /** The page has been covered, or is about to close. */
  hide(): unknown { return }
  /** The list was pulled down. A page without this hook can't be pulled. */
  pullDown?(): Promise<unknown>
  /** The end of the page has been scrolled into view. */
  reachBottom?(): unknown
  /** The phone's back key or the browser's back button: true when the page has dealt with it and stays. */
  backPress(): boolean { return false }

  /** What would be lost if the user went back now, as a question to them; empty while nothing would. */
  get unsaved(): string { return '' }

  /** What the title bar shows. */
  get heading(): string { return this.title }

  /** The page that opened this one. Choosers write their choice into it. */
  // oxlint-disable-next-line typescript/no-explicit-any -- a chooser serves pages of every kind
  get below(): any { return below(this) }

  /** An action has ended without an answer. A page that can read what has become of it does so, and shows that. */
  protected unanswered(error: Unanswered): unknown { return toast(error.message) }

  /** Runs one action at a time: a second tap while the first is under way does nothing. */
  async act<T>(action: () => Promise<T>): Promise<T | undefined> {
    if (this.busy) return
    this.busy = true
    try {
      return await action()
    } catch (error) {
      if (!(error instanceof Unanswered)) throw error
      await this.unanswered(error)
    } finally {
      this.busy = false
    }
  }
}
