import { contactOf, servedBy, type Card } from '@/components/list/card'
import { editorNamed, toBill } from '@/core/bill-jump'
import { kindNamed } from '@/shared/bill-kinds'
import { formatDate } from '@/shared/dates'
import type { CustomerDocument } from '@/shared/money'
import { DetailReport } from '@/families/report/drill-down'

/** The documents behind an amount of a customer's account, under their days; the amount that was tapped stands below them. */
export abstract class CustomerDocuments<Row extends CustomerDocument = CustomerDocument> extends DetailReport<Row> {
  isNumbered = true

  protected abstract amountOf(row: Row): unknown

  day({ kdrq }: Row) { return formatDate(kdrq, 3) }

  get subject() {
    const { rqc, rqd, khbm, shdz } = this.given
    return [rqc && `${rqc}至${rqd}`, this.list.rows[0]?.khmc ?? khbm, shdz].filter(Boolean).join(' · ')
  }

  /** `number` is the place in the whole list, counted from 1. */
  card(row: Row & { number?: number }): Card {
    const { number, djlx, xtdh, khmc, khbm, lxdh, shdz, xsqd } = row
    const head = { title: `${number}. ${djlx}`, amount: this.amountOf(row) }
    // What was open before has no bill behind it.
    if (djlx === '期初余额') return { ...head, subtitle: `${khmc} ${khbm}` }
    return { ...head, subtitle: xtdh, contact: [khmc, khbm, contactOf(row), lxdh], address: shdz, details: [['销售渠道', xsqd], ...servedBy(row)] }
  }

  get sums() { return this.given.je === undefined ? super.sums : [{ label: '合计金额:', value: `￥${this.given.je}` }] }

  /** Who may not open a kind of bill isn't told so at every tap. */
  open?({ djlx, xtdh }: Row): unknown {
    if (!kindNamed(djlx) || editorNamed(djlx)) return toBill(djlx, xtdh)
  }
}
