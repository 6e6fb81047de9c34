import type { Component } from 'vue'
import type { networkLists, placeLists } from '@/shared/attendance-group'
import { open } from '@/shell/stack'
import { GroupPage } from './group-page'
import GroupPartView from './GroupPartView.vue'

/** The places or networks of a group */
export abstract class GroupPart extends GroupPage {
  static view: Component = GroupPartView

  /** The page that finds another entry */
  abstract adds: string
  /** The lists of the group that hold the entries together */
  abstract lists: typeof placeLists | typeof networkLists
  /** What an entry shows */
  abstract entries: { name: string, note: string }[]
  abstract empty: string

  add() { return open(this.adds) }

  remove(index: number) {
    for (const list of this.lists) this.group[list].splice(index, 1)
  }
}
