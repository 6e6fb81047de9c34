import { TreeChooser } from '@/families/chooser/tree-chooser'
import { chooseGoodsCategory } from '@/families/choosers/goods'

/** 选择商品类别: for a goods record, above another category (2), or as a filter (3) */
export default class ChooseCategory extends TreeChooser {
  endpoint = 'goodstype_list' as const
  name = '选择商品类别'
  hint = '搜索类别名称'

  get role() { return chooseGoodsCategory.roleOf(this.given.type) }
}
