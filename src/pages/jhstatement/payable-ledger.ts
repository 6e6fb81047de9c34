/*
 * Shows ledger entries by day as numbered cards. The request takes just firm, period and branch
 * from what the page was opened with; the name and amount given along serve the headings of the
 * subclasses.
 */
import type { Card } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import type { PayableRow } from '@/shared/endpoints/purchase-reports'
import { DetailReport } from '@/families/report/drill-down'

type Entry = PayableRow & { number: number }

/** The bills that have moved the account of a firm, under their days */
export abstract class PayableLedger extends DetailReport<Entry> {
  isNumbered = true

  protected body() {
    const { gysbm, rqc, rqd, szjg } = this.given
    return { gysbm, rqc, rqd, szjg }
  }

  day({ kdrq }: Entry) { return formatDate(kdrq, 3) }
  card({ number, djlx, xtdh, jyje }: Entry): Card { return { title: `${number}. ${djlx}`, subtitle: xtdh, amount: jyje } }
}
