import type { Component } from 'vue'
import { jurisdiction } from '@/core/session'
import { Chooser } from './chooser'
import TabbedChooserView from './TabbedChooserView.vue'

export interface Tab {
  type: string
  caption: string
  /** The permission code of those who may see it */
  right: string
}

/** A chooser whose rows stand in tabs by their kind: the user gets those that they may see. */
export abstract class TabbedChooser<Row extends object, T extends Tab = Tab> extends Chooser<Row> {
  static view: Component = TabbedChooserView

  /** All that there are */
  abstract kinds: T[]
  /** What an empty page says to those who may see none of it */
  abstract refusal: string
  private chosenTab = ''

  /** The caption of the tab with what the opener asks for; without one the first shows. */
  protected get wanted() { return '' }
  get offered(): T[] { return this.kinds.filter(({ right }) => jurisdiction(right)) }
  get tab(): T | undefined {
    const { offered, chosenTab, wanted } = this
    return offered.find(({ type }) => type === chosenTab) ?? offered.find(({ caption }) => caption === wanted) ?? offered[0]
  }

  async reload(keepPlace = false) {
    if (this.tab) await super.reload(keepPlace)
  }

  clicktab(type: string) {
    this.chosenTab = type
    return this.reload()
  }
}
