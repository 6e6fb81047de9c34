/*
 * Gives lists of offsets their date and state tabs and turns each header into a card.
 */
import { dates, state } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { sent } from '@/shared/input'
import type { OffsetHeader } from '@/shared/money'
import { BillList } from '../list/bill-list'

/** 应收冲销单 and 应付冲销单 */
export abstract class OffsetList extends BillList<OffsetHeader> {
  tabs = [dates('kdrqc', 'kdrqd'), state()]

  card({ xtdh, zbdh, lczt, cxzje, jsr, zy }: OffsetHeader): Card {
    // The fallback keeps a missing jsr from being printed as a word; without zbdh there is no
    // detail line.
    return { title: xtdh, subtitle: String(sent(jsr) ?? ''), state: lczt, amount: cxzje, details: zbdh ? [['自编单号', zbdh]] : [], note: zy }
  }
}
