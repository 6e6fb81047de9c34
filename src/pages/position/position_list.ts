import { sheetKinds } from '@/shared/sheet-kinds'
import { newNode, SheetTree } from '@/families/sheet/sheet-tree'

/** 使用位置: the rooms of a home and their parts */
export default class UsePlaces extends SheetTree {
  kind = sheetKinds.position
  hint = '搜索名称'
  chooser = '/pages/position/choose_position'
  param = { positionId: '', ...newNode() }
}
