import type { Card } from '@/components/list/card'
import type { ProcessingRecord } from '@/shared/endpoints/processing'
import { sheetKinds } from '@/shared/sheet-kinds'
import { SheetList } from '@/families/sheet/sheet-list'

/** 加工类别: what is done to goods, and what it costs */
export default class ProcessingCategories extends SheetList<ProcessingRecord> {
  kind = sheetKinds.process
  hint = '搜索名称、备注'
  param = {
    typeId: '', bh: '',
    /** 加工名称 */
    jgmc: '',
    /** 加工单位 */
    jjdw: '',
    /** 收客单价 */
    skdj: '',
    /** 加工单价 */
    jgdj: '',
    bz: '',
  }
  protected copied = ['skdj', 'jgdj', 'jjdw']

  card({ jgmc, bh, jjdw, jgdj, skdj, bz }: ProcessingRecord): Card {
    return { title: jgmc, subtitle: bh, tags: [jjdw], details: [['加工单价', jgdj], ['收客单价', skdj]], note: bz }
  }
}
