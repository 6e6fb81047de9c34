import type { TreeNode } from '@/components/filters/filter'
import type { Written } from '@/core/write-back'
import { TreeChooser } from '@/families/chooser/tree-chooser'

/** 选择商品类别: for a goods record, above another category (2), or as a filter (3) */
export default class ChooseCategory extends TreeChooser {
  endpoint = 'goodstype_list' as const
  name = '选择商品类别'
  hint = '搜索类别名称'

  write({ id, bh, name }: TreeNode): Written {
    switch (this.type) {
      case '2': return { param: { sjbh: bh, pid: id }, isscreen: undefined }
      case '3': return { splb: name, splbId: id }
      default: return { goodsrecord: { splb: name } }
    }
  }
}
