/*
 * Sets up the sheet list for freight categories, with an empty record in `param`; its cards show
 * basis and unit price but not the weight bounds.
 */
import type { Card } from '@/components/list/card'
import { blockOf, type Entered } from '@/shared/header'
import { sheetKinds } from '@/shared/sheet-kinds'
import type { DeliveryCategory } from '@/shared/trips'
import { SheetList } from '@/families/sheet/sheet-list'

/** 送货类别: what freight costs on delivery trips, by the weight */
export default class DeliveryCategories extends SheetList<DeliveryCategory> {
  kind = sheetKinds.dispatchtype
  hint = '搜索类别、备注'
  param = blockOf<Entered<DeliveryCategory>>()({ id: '', bh: '', mc: '', pcyj: '', dj: '', zlc: '', zld: '', bz: '' })
  /**
   * The number `bh`, the name `mc` and the note `bz` are not among these fields.
   */
  protected copied = ['pcyj', 'dj', 'zlc', 'zld']

  card({ mc, bh, pcyj, dj, bz }: DeliveryCategory): Card {
    return { title: mc, subtitle: bh, details: [['派车依据', pcyj], ['运费单价', dj]], note: bz }
  }
}
