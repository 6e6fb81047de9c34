import { contactOf, servedBy, type Card } from '@/components/list/card'
import { skipbilltype, toBill } from '@/core/bill-jump'
import type { CustomerFacts } from '@/shared/parties'
import { formatDate } from '@/shared/dates'
import { jurisdiction } from '@/core/session'
import { DetailReport } from '@/families/report/drill-down'

export interface CustomerDocument extends CustomerFacts {
  /** The place in the whole list, counted from 1 */
  number?: number
  /** 单据类型 */
  djlx: string
  xtdh: string
  kdrq: string | number
}

/** The documents behind an amount of a customer's account, under their days; the amount that was tapped stands below them. */
export abstract class CustomerDocuments<Row extends CustomerDocument = CustomerDocument> extends DetailReport<Row> {
  isNumbered = true

  protected abstract amountOf(row: Row): unknown

  day({ kdrq }: Row) { return formatDate(kdrq, 3) as string }

  get subject() {
    const { rqc, rqd, khbm, shdz } = this.given
    return [rqc && `${rqc}至${rqd}`, khbm, shdz].filter(Boolean).join(' · ')
  }

  card(row: Row): Card {
    const { number, djlx, xtdh, khmc, khbm, lxdh, shdz, xsqd } = row
    const head = { title: `${number}. ${djlx}`, amount: this.amountOf(row) }
    // What was open before has no bill behind it.
    if (djlx === '期初余额') return { ...head, subtitle: `${khmc} ${khbm}` }
    return { ...head, subtitle: xtdh, contact: [khmc, khbm, contactOf(row), lxdh], address: shdz, details: [['销售渠道', xsqd], ...servedBy(row)] }
  }

  get sums() { return this.given.je === undefined ? super.sums : [{ label: '合计金额:', value: `￥${this.given.je}` }] }

  /** Who may not open a kind of bill isn't told so at every tap. */
  open?({ djlx, xtdh }: Row): unknown {
    const target = skipbilltype.get(djlx)
    if (!target || jurisdiction(target.jurisdiction)) return toBill(djlx, xtdh)
  }
}
