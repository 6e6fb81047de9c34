import { asNodes } from '@/components/filters/declare'
import type { TreeNode } from '@/components/filters/filter'
import type { DepartmentTree } from '@/shared/endpoints/organisation'
import { unchosen } from '@/shared/input'
import { TreeChooser } from '@/families/chooser/tree-chooser'
import { fill, heldIn } from '@/families/chooser/roles'
import { chooseDepartment } from '@/families/choosers/organisation'

const withAllBelow = (node: TreeNode): TreeNode[] => [node, ...(node.children ?? []).flatMap(withAllBelow)]

/** 选择部门: one of the tree; confirmed without a choice it clears the field. */
export default class ChooseDepartment extends TreeChooser {
  endpoint = 'organization_list' as const
  name = '选择部门'
  accordion = true
  multiple = true
  unit = '个部门'
  hint = '搜索部门名称'

  get role() { return chooseDepartment.roleOf(this.given.type) }

  protected get held(): TreeNode[] {
    const { id, name } = Object.fromEntries(heldIn(this.role?.fills, this.below))
    return name ? [{ id: id ? Number(id) : '', name }] : []
  }

  /** The tree, or the departments that are searched for */
  read({ data }: { data: unknown }) {
    const tree = asNodes(data as DepartmentTree[])
    const { searched } = this
    return { rows: searched ? tree.flatMap(withAllBelow).filter(({ name }) => name.includes(searched)) : tree }
  }

  /** The choice moves to another department; only 清空 takes it back. */
  tap(node: TreeNode) {
    this.selection.clear()
    this.selection.add(node.id, node)
  }

  writeAll([chosen = { id: '', name: unchosen }]: TreeNode[]) {
    return fill(this.role?.fills, (field) => chosen[field])
  }
}
