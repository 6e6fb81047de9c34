import { customerFilters, dates, state, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { billKinds } from '@/core/bill-kinds'
import { sent } from '@/core/input'
import { BillList, type BillRow } from '@/families/list/bill-list'
import { open } from '@/shell/stack'

interface Offset extends BillRow {
  zbdh: string
  /** 冲销总金额 */
  cxzje: number
  /** 经手人 */
  jsr: string
  /** 摘要 */
  zy: string
}

/** 应收冲销单列表 */
export default class Charges extends BillList<Offset> {
  kind = billKinds.charge
  hint = '搜索单号、客户、摘要'
  tabs = [dates('kdrqc', 'kdrqd'), state()]
  filters = [...customerFilters(this.client, { handler: true }), text('摘要', 'zy')]

  /** Whoever sees the list may open its bills. */
  edit(row: Offset) { return open(this.kind.editor, { id: this.idOf(row) }) }

  card({ xtdh, zbdh, lczt, cxzje, jsr, zy }: Offset): Card {
    return { title: xtdh, subtitle: String(sent(jsr) ?? ''), state: lczt, amount: cxzje, details: zbdh ? [['自编单号', zbdh]] : [], note: zy }
  }
}
