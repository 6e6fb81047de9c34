/*
 * Lets the user pick the parent of a place from a tree.
 */
import type { TreeNode } from '@/components/filters/filter'
import type { Written } from '@/core/write-back'
import { TreeChooser } from '@/families/chooser/tree-chooser'

/** 选择使用位置 above another one */
export default class ChooseUsePlace extends TreeChooser {
  endpoint = 'position_tree' as const
  name = '选择使用位置'
  hint = '搜索名称'

  /**
   * The picked node's `bh` becomes `sjbh`, and its `id` becomes `pid`.
   */
  write({ id, bh }: TreeNode): Written { return { param: { sjbh: bh, pid: id } } }
}
