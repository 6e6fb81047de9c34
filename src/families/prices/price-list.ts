import type { Card, Detail } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import type { PriceHeader } from '@/shared/prices'
import { BillList } from '@/families/list/bill-list'

/** A list of prices that hold for a while. It has no headings: what counts is their period, not the day of entry. */
export abstract class PriceList<Row extends PriceHeader> extends BillList<Row> {
  day() { return '' }

  /** `target` says whom the prices are for, as long lists of names; what names nobody is for all. */
  protected cardOf({ lczt, cxrqc, cxrqd, bz }: Row, { target, ...title }: Pick<Card, 'title' | 'amount'> & { target: Detail[] }): Card {
    return {
      subtitle: `日期从：${formatDate(cxrqc, 3)} 日期到：${formatDate(cxrqd, 3)}`, state: lczt, note: bz,
      details: target.filter(([, names]) => names), stacked: true, ...title,
    }
  }
}
