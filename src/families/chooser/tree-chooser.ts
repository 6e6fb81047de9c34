import type { Component } from 'vue'
import type { TreeNode } from '@/components/filters/filter'
import { Chooser } from './chooser'
import TreeChooserView from './TreeChooserView.vue'

/** Chooses a node of a tree, on any level. */
export abstract class TreeChooser extends Chooser<TreeNode> {
  static view: Component = TreeChooserView

  list = this.whole()
  counted = false
  /** Opening a node closes its neighbours. */
  accordion = false

  idOf(node: TreeNode) { return node.id }
  card(node: TreeNode) { return { title: node.name } }
}
