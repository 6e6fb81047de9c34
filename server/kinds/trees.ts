import type { TreeReply } from '../../src/shared/trees'
import { Refusal } from '../calls/reply'
import { found } from '../calls/select'
import type { TreeRecord } from '../company/records'

/** Pages draw four levels: nobody would see what lies deeper. */
const levels = 4

const childrenOf = (rows: TreeRecord[], above: TreeRecord['pid']) => rows.filter(({ pid }) => pid === above)

/** A node with all below it */
export const branchOf = (rows: TreeRecord[], node: TreeRecord): TreeRecord[] =>
  [node, ...childrenOf(rows, node.id).flatMap((child) => branchOf(rows, child))]

const heightOf = (rows: TreeRecord[], { id }: TreeRecord): number => 1 + Math.max(0, ...childrenOf(rows, id).map((child) => heightOf(rows, child)))

/** A node and those above it */
export function pathOf<Node extends TreeRecord>(rows: Node[], node: Node): Node[] {
  const above = rows.find(({ id }) => id === node.pid)
  return above ? [node, ...pathOf(rows, above)] : [node]
}

/** The names of a category and of all below it */
export const categoriesWithin = ({ categories }: { categories: TreeRecord[] }, name: string): string[] =>
  categories.filter(({ mc }) => mc === name).flatMap((node) => branchOf(categories, node)).map(({ mc }) => mc)

const replyOf = (rows: TreeRecord[], { id, bh, mc, pid, bz, xgsj }: TreeRecord): TreeReply => ({
  id, bh, name: mc, sjbh: rows.find((row) => row.id === pid)?.bh ?? '', pId: pid, bz, xgsj,
  children: childrenOf(rows, id).map((child) => replyOf(rows, child)),
})

/** The whole tree, or the nodes that are searched for, each at the top with all below it: pages begin with a folded tree. */
export function treeOf(rows: TreeRecord[], search?: unknown): TreeReply[] {
  const tops = search ? rows.filter((row) => found(row, search, ['mc'])) : childrenOf(rows, '')
  return tops.map((row) => replyOf(rows, row))
}

/** Refuses a place for a node where nobody would find it again. */
export function checkPlace(rows: TreeRecord[], { pid }: TreeRecord, known?: TreeRecord) {
  if (pid === '') return
  const above = rows.find(({ id }) => id === pid)
  if (!above) throw new Refusal('上级不存在或已被删除！')
  if (known && branchOf(rows, known).includes(above)) throw new Refusal('上级不能是本身或其下级！')
  if (pathOf(rows, above).length + (known ? heightOf(rows, known) : 1) > levels) throw new Refusal(`最多只能有${levels}级！`)
}
