/*
 * Sets up the tree of goods categories; its chooser opens with type 2, to pick the category above
 * another.
 */
import { sheetKinds } from '@/shared/sheet-kinds'
import { newNode, SheetTree } from '@/families/sheet/sheet-tree'

/** 商品类别 */
export default class Categories extends SheetTree {
  kind = sheetKinds.goodstype
  hint = '搜索类别名称'
  chooser = '/pages/goodstype/choose_goodstype?type=2'
  param = { typeId: '', ...newNode() }
}
