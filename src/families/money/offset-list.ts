import { dates, state } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { sent } from '@/shared/input'
import { BillList, type BillRow } from '../list/bill-list'

export interface Offset extends BillRow {
  zbdh: string
  /** 冲销总金额 */
  cxzje: number
  /** 经手人 */
  jsr: string
  /** 摘要 */
  zy: string
}

/** 应收冲销单 and 应付冲销单 */
export abstract class OffsetList extends BillList<Offset> {
  tabs = [dates('kdrqc', 'kdrqd'), state()]

  card({ xtdh, zbdh, lczt, cxzje, jsr, zy }: Offset): Card {
    return { title: xtdh, subtitle: String(sent(jsr) ?? ''), state: lczt, amount: cxzje, details: zbdh ? [['自编单号', zbdh]] : [], note: zy }
  }
}
