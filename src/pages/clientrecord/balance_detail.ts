import { contactOf, servedBy, type Card } from '@/components/list/card'
import { skipbilltype, toBill } from '@/core/bill-jump'
import type { CustomerFacts } from '@/core/blocks'
import { formatDate } from '@/core/dates'
import { numberOf } from '@/core/numbers'
import { jurisdiction } from '@/core/session'
import { DetailReport } from '@/families/report/drill-down'

interface LedgerRow extends CustomerFacts {
  /** The place in the whole ledger, counted from 1 */
  number?: number
  /** 单据类型 */
  djlx: string
  xtdh: string
  kdrq: string | number
  je?: number
  /** 预收金额 */
  ysje?: number
  dhje?: number
  cxje?: number
}

/** What each `type` lists, and the amount of its rows */
const kinds: Record<string, [name: string, amountOf: (row: LedgerRow) => unknown]> = {
  1: ['收款金额明细', ({ je, ysje }) => numberOf(je) ? je : ysje],
  2: ['订货金额明细', ({ dhje }) => dhje],
  3: ['退货金额明细', ({ je }) => je],
  4: ['冲销金额明细', ({ cxje }) => cxje],
}

/** The documents that make up one amount of a customer's balance */
export default class BalanceDetail extends DetailReport<LedgerRow> {
  endpoint = 'clientrecord_balance_detail' as const
  isNumbered = true

  private get kind() { return kinds[this.given.type ?? ''] ?? kinds[1]! }
  get name() { return this.kind[0] }

  get subject() {
    const { rqc, rqd, khbm, shdz } = this.given
    return [rqc && `${rqc}至${rqd}`, khbm, shdz].filter(Boolean).join(' · ')
  }

  body() {
    const { khbm, shdz = '', rqc = '', rqd = '', type } = this.given
    return { khbm, shdz, rqc, rqd, type }
  }

  day({ kdrq }: LedgerRow) { return formatDate(kdrq, 3) as string }

  card(row: LedgerRow): Card {
    const { number, djlx, xtdh, khmc, khbm, lxdh, shdz, xsqd } = row
    return {
      title: `${number}. ${djlx}`, amount: this.kind[1](row), subtitle: xtdh, contact: [khmc, khbm, contactOf(row), lxdh], address: shdz,
      details: [['销售渠道', xsqd], ...servedBy(row)],
    }
  }

  get sums() { return [{ label: '合计金额:', value: `￥${this.given.je}` }] }

  /** Who may not open a kind of bill isn't told so at every tap. */
  open({ djlx, xtdh }: LedgerRow) {
    const target = skipbilltype.get(djlx)
    if (!target || jurisdiction(target.jurisdiction)) return toBill(djlx, xtdh)
  }
}
