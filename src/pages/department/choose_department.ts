import { asNodes } from '@/components/filters/declare'
import type { TreeNode } from '@/components/filters/filter'
import type { DepartmentTree } from '@/shared/endpoints/organisation'
import { unchosen } from '@/shared/input'
import { TreeChooser } from '@/families/chooser/tree-chooser'
import { fill, heldIn, type WriteTable } from '@/families/chooser/write-table'

const targets: WriteTable<'id' | 'name'> = {
  1: { client: { xsbmId: 'id', xsbm: 'name', bbbmId: 'id', bbbm: 'name' } },
  2: { shiftinfo: { bbbmId: 'id', bbbm: 'name' } },
  3: { client: { xqbm: 'name' } },
  4: { client: { zrbmId: 'id', zrbm: 'name' } },
  5: { share: { ftbmId: 'id', ftbm: 'name' } },
  6: { order: { zrbmId: 'id', zrbm: 'name' } },
  7: { order: { rzbmId: 'id', rzbm: 'name' } },
  8: { order: { qgbmId: 'id', qgbm: 'name' } },
  9: { order: { sqbmId: 'id', sqbm: 'name' } },
  10: { order: { ssbmId: 'id', ssbm: 'name' } },
  11: { verifyys: { bmId: 'id', bmmc: 'name' } },
  12: { order: { bxbmId: 'id', bxbm: 'name' } },
  13: { shopinfo: { xsbm: 'name' } },
}

const withAllBelow = (node: TreeNode): TreeNode[] => [node, ...(node.children ?? []).flatMap(withAllBelow)]

/** 选择部门: one of the tree; confirmed without a choice it clears the field. */
export default class ChooseDepartment extends TreeChooser {
  endpoint = 'organization_list' as const
  name = '选择部门'
  accordion = true
  multiple = true
  unit = '个部门'
  hint = '搜索部门名称'

  protected get held(): TreeNode[] {
    const { id, name } = Object.fromEntries(heldIn(targets, this.type, this.below))
    return name ? [{ id: id ? Number(id) : '', name }] : []
  }

  /** The tree, or the departments that are searched for */
  read({ data }: { data: unknown }) {
    const tree = asNodes(data as DepartmentTree[])
    const search = this.searchinfo.trim()
    return { rows: search ? tree.flatMap(withAllBelow).filter(({ name }) => name.includes(search)) : tree }
  }

  /** The choice moves to another department; only 清空 takes it back. */
  tap(node: TreeNode) {
    this.selection.clear()
    this.selection.add(node.id, node)
  }

  writeAll([chosen = { id: '', name: unchosen }]: TreeNode[]) {
    return fill(targets, this.type, (field) => chosen[field])
  }
}
