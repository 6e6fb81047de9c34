/*
 * Lists the kinds of work that can be done to goods, with their unit and prices, and holds the
 * blank record for one.
 */
import type { Card } from '@/components/list/card'
import type { ProcessingRecord } from '@/shared/endpoints/processing'
import { blockOf, type Entered } from '@/shared/header'
import { sheetKinds } from '@/shared/sheet-kinds'
import { SheetList } from '@/families/sheet/sheet-list'

/** 加工类别: what is done to goods, and what it costs */
export default class ProcessingCategories extends SheetList<ProcessingRecord> {
  kind = sheetKinds.process
  hint = '搜索名称、备注'
  /**
   * Prices start blank as well, not as 0.
   */
  param = blockOf<Entered<ProcessingRecord>>()({ typeId: '', bh: '', jgmc: '', jjdw: '', skdj: '', jgdj: '', bz: '' })
  protected copied = ['skdj', 'jgdj', 'jjdw']

  card({ jgmc, bh, jjdw, jgdj, skdj, bz }: ProcessingRecord): Card {
    // Both prices are named here, whereas the chooser of categories shows skdj alone.
    return { title: jgmc, subtitle: bh, tags: [jjdw], details: [['加工单价', jgdj], ['收客单价', skdj]], note: bz }
  }
}
