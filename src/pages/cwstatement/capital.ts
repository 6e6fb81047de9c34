/*
 * Reports for each account the opening balance, what came in, what went out and the closing
 * balance, with totals from the same reply. Tapping an account opens its ledger for the period
 * that was asked for.
 */
import { department, toggle } from '@/components/filters/declare'
import type { AccountFlow } from '@/shared/endpoints/fund-reports'
import { isDot } from '@/shared/numbers'
import { PeriodFilter } from '@/families/report/filters'
import { plainFigures, Report } from '@/families/report/report'
import { open } from '@/shell/stack'

/** 资金流水账: what came into each account and left it */
export default class Capital extends Report<AccountFlow> {
  endpoint = 'capital_list' as const
  name = '资金流水账'
  hint = '搜索账号编码、账号名称'
  columns = 2
  list = this.whole()

  /**
   * Virtual and disabled accounts are hidden from the start, while transfers count until the user
   * filters them out.
   */
  filters = [
    new PeriodFilter('rqc', 'rqd', undefined, '对账日期'), department('所属部门', 'ssbm'),
    toggle('过滤调拨', 'gldb'), toggle('过滤虚拟账户', 'glxn', { start: true }), toggle('过滤停用', 'glty', { start: true }),
  ]

  get heading() { return this.name }
  get subject() { return this.asked.rqc ? `${this.asked.rqc}至${this.asked.rqd}` : '' }

  card({ zhmc, zhbm }: AccountFlow) { return { title: zhmc, subtitle: zhbm } }

  figures({ qcye, bqsr, bqzc, ye }: AccountFlow) { return plainFigures({ 期初: qcye, 收入: bqsr, 支出: bqzc, 期末: ye }, (amount) => amount || 0) }

  /**
   * Totals that are missing or no number are shown as 0.
   */
  protected sumsOf({ qcyehj, bqsrhj, bqzchj, yehj }: Record<string, unknown>) {
    return plainFigures({ 期初合计: qcyehj, 收入合计: bqsrhj, 支出合计: bqzchj, 期末合计: yehj }, (amount) => isDot(Number(amount) || 0))
  }

  open({ zhbm, zhmc }: AccountFlow) {
    // `gldb` goes along so that the ledger leaves out transfers whenever the report did; otherwise
    // the two balances would differ.
    const { rqc, rqd, gldb } = this.asked
    return open('/pages/cwstatement/capital_detail', { rqc, rqd, gldb, zhbm, zhmc })
  }
}
