import type { Card } from '@/components/list/card'
import { formatDate } from '@/core/dates'
import { BillList, type BillRow } from '@/families/list/bill-list'
import type { PriceHeader } from './price-bill'

export type PriceRow = BillRow & PriceHeader

/** A list of prices that hold for a while. It has no headings: what counts is their period, not the day of entry. */
export abstract class PriceList<Row extends PriceRow> extends BillList<Row> {
  day() { return '' }

  protected cardOf({ lczt, cxrqc, cxrqd, bz }: Row, more: Pick<Card, 'title' | 'amount' | 'details'>): Card {
    return { subtitle: `日期从：${formatDate(cxrqc, 3)} 日期到：${formatDate(cxrqd, 3)}`, state: lczt, note: bz, ...more }
  }
}
