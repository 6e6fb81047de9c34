/*
 * Gives lists of bills with apportioned rows their search hint, tabs and filters, and turns such a
 * header into the card shown for it.
 */
import { dates, employee, state, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import type { ApportionedHeader } from '@/shared/apportioned'
import { BillList, type BillRow } from '../list/bill-list'

const longest = 20

/** 其他支出单, 其他收入单 and 待摊费用 */
export abstract class ApportionedList<Row extends BillRow = ApportionedHeader> extends BillList<Row> {
  hint = '搜索单号、摘要、经手人'
  tabs = [dates('kdstartdate', 'kdenddate'), state()]
  filters = [employee('经手人', 'jsr'), text('摘要', 'zy')]
}

/** What a bill was about says more than its number. */
export function settledCard({ zy, zje, lczt, xtdh, zbdh, jszh, jsr }: ApportionedHeader): Card {
  // 20 characters stay whole; of 21, the first 20 remain with four dots behind them.
  const title = zy ? zy.length > longest ? `${zy.slice(0, longest)}....` : zy : '无摘要'
  return { title, amount: zje, subtitle: jszh, state: lczt, facts: [xtdh, jsr], details: [['自编单号', zbdh]] }
}
