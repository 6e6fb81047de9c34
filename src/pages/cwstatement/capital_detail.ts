import type { Card } from '@/components/list/card'
import { formatDate } from '@/core/dates'
import { Report, type Figure } from '@/families/report/report'
import type { Query } from '@/shell/page'

interface FundRow {
  kdrq: string | number
  /** 单据类型 */
  djlx: string
  xtdh: string
  /** 结算金额 */
  jsje: number
  khmc: string
  khbm: string
  lxr: string
  lxdh: string
  shdz: string
  xsqd: string
  xsbm: string
  ywy: string
  dgy: string
}

/** 资金流水账_明细账本: the bills that moved the money of one account */
export default class CapitalDetail extends Report<FundRow> {
  endpoint = 'capital_detail' as const
  name = '资金流水账_明细账本'
  hint = ''
  given: Query = {}

  get subject() {
    const { rqc, rqd, zhbm, zhmc } = this.given
    return `${rqc} 到 ${rqd} · ${zhbm} ${zhmc}`
  }

  load(query: Query) {
    this.given = query
    return this.reload()
  }

  show() { return }

  body() {
    const { rqc, rqd, zhbm } = this.given
    return { rqc, rqd, zhbm }
  }

  day({ kdrq }: FundRow) { return formatDate(kdrq, 3) as string }

  card({ djlx: title, xtdh: subtitle, jsje: amount, khmc, khbm, lxr, lxdh, shdz: address, xsqd, xsbm, ywy, dgy }: FundRow): Card {
    const bill = { title, subtitle, amount }
    // Neither what lay there before nor a transfer has to do with a customer.
    if (!khbm) return bill
    return {
      ...bill, contact: [khmc, khbm, lxr === khmc ? '' : lxr], phone: lxdh, address,
      details: [['销售渠道', xsqd], ['销售部门', xsbm], ['业务员', ywy], ['导购员', dgy]],
    }
  }

  protected sumsOf({ jsjehj }: Record<string, unknown>): Figure[] { return [{ label: '合计金额:', value: `￥${jsjehj || 0}` }] }
}
