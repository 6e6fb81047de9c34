import type { Component } from 'vue'
import type { Id } from '@/shared/id'
import { unchosen } from '@/shared/input'
import type { TreeReply } from '@/shared/trees'
import { SheetList } from './sheet-list'
import SheetTreeView from './SheetTreeView.vue'

/** A node in the sheet, beside its id */
export const newNode = () => ({ bh: '', mc: '', sjbh: unchosen, pid: '' as Id, bz: '' })

const withBelow = (nodes: TreeReply[]): TreeReply[] => nodes.flatMap((node) => [node, ...withBelow(node.children)])

/** Small records that form a tree. Such a page needs no template; it names the page that chooses the node above. */
export abstract class SheetTree extends SheetList<TreeReply> {
  static view: Component = SheetTreeView

  abstract param: ReturnType<typeof newNode>
  abstract chooser: string
  list = this.whole()

  get heading() { return this.name }
  /** Whoever sees the tree may look at its nodes. */
  get mayEdit() { return true }

  idOf(node: TreeReply) { return node.id }
  protected get tickable() { return withBelow(this.list.rows) }
  card(node: TreeReply) { return { title: node.name } }
  protected recordOf({ id, name, pId, ...node }: TreeReply) { return { ...node, [this.kind.id]: id, mc: name, pid: pId } }

  /** The tree comes whole and folded: what was ticked may be out of sight. */
  reload() {
    this.selection.clear()
    return super.reload()
  }
}
