/*
 * Flattens nested names into records, each parent directly before what lies below it.
 */
import type { TreeRecord } from '../company/records'

type Names = readonly string[] | { readonly [name: string]: Names }

/** Names within names as the records of a tree, numbered by their places in it */
export function treeRecords(newId: () => number, names: Names, above?: TreeRecord): TreeRecord[] {
  // A plain list gives its names nothing below, which ends the recursion.
  const entries: [string, Names][] = Array.isArray(names) ? names.map((name) => [name, []]) : Object.entries(names)
  return entries.flatMap(([mc, below], index) => {
    // The code extends that of the parent: 客厅 is 01, so its 背景墙 is 0102. Roots have an empty pid.
    const node: TreeRecord = { id: newId(), bh: (above?.bh ?? '') + String(index + 1).padStart(2, '0'), mc, pid: above?.id ?? '', bz: '' }
    return [node, ...treeRecords(newId, below, node)]
  })
}

/** 使用位置 */
export const rooms = {
  客厅: ['地面', '背景墙', '过道', '阳台'], 餐厅: ['地面', '墙面'], 厨房: ['地面', '墙面', '台面'], 主卧: ['地面', '飘窗', '阳台'], 次卧: ['地面', '飘窗'],
  主卫: ['地面', '墙面', '淋浴区'], 公卫: ['地面', '墙面', '淋浴区'], 楼梯: ['踏步', '平台'], 全屋: [],
}
