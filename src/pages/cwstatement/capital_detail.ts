import { contactOf, reachedAt, servedBy, type Card } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import type { FundRow } from '@/shared/endpoints/fund-reports'
import { DetailReport } from '@/families/report/drill-down'
import type { Figure } from '@/families/report/report'

/** 资金流水账_明细账本: the bills that moved the money of one account */
export default class CapitalDetail extends DetailReport<FundRow> {
  endpoint = 'capital_detail' as const
  name = '资金流水账_明细账本'

  get subject() {
    const { rqc, rqd, zhmc } = this.given
    return `${rqc} 到 ${rqd} · ${zhmc}`
  }

  body() {
    const { rqc, rqd, zhbm, gldb } = this.given
    return { rqc, rqd, zhbm, gldb }
  }

  day({ kdrq }: FundRow) { return formatDate(kdrq, 3) }

  card(row: FundRow): Card {
    const { djlx: title, xtdh: subtitle, jsje: amount, khmc, khbm, xsqd } = row
    const bill = { title, subtitle, amount }
    // Neither what lay there before nor a transfer has to do with a customer.
    if (!khbm) return bill
    return { ...bill, ...reachedAt(row), contact: [khmc, khbm, contactOf(row)], details: [['销售渠道', xsqd], ...servedBy(row)] }
  }

  protected sumsOf({ jsjehj }: Record<string, unknown>): Figure[] { return [{ label: '合计金额:', value: `￥${jsjehj || 0}` }] }
}
