/*
 * Lists option values as cards and supplies the blank form for one of them. Which records these
 * are follows from `kind`; reading and storing are left to the inherited sheet list.
 */
import type { Card } from '@/components/list/card'
import type { Parameter } from '@/shared/endpoints/parameters'
import { blockOf, type Entered } from '@/shared/header'
import { sheetKinds } from '@/shared/sheet-kinds'
import { SheetList } from '@/families/sheet/sheet-list'

/** 公共参数: the values of the option lists */
export default class Parameters extends SheetList<Parameter> {
  kind = sheetKinds.param
  hint = '搜索名称、类别、备注'
  param = blockOf<Entered<Parameter>>()({ paramId: '', mc: '', ls: '', bz: '' })
  protected copied = ['ls']

  card({ mc, bh, ls, bz }: Parameter): Card { return { title: mc, subtitle: bh, tags: [ls], note: bz } }
}
