/*
 * Draws up customer accounts for a period, either as a summary of four figures or split into
 * advances and receivables. The kind filter decides which sums, card amount and figures are used,
 * and rows are shown only while they were asked for under the kind now chosen. Opening a row hands
 * its customer and the period that was asked on to the detail page.
 */
import { customerFilters, offeredWhile, toggle } from '@/components/filters/declare'
import { paidAhead, reachedAt, servedBy, type Card } from '@/components/list/card'
import { getNowDay } from '@/shared/dates'
import type { ReconciledAccount } from '@/shared/endpoints/debts'
import { formatNum } from '@/shared/numbers'
import { BasisFilter, PeriodFilter } from '@/families/report/filters'
import { plainFigures, Report } from '@/families/report/report'
import { open } from '@/shell/stack'

/**
 * A function rather than a constant, so that each new page starts from the current day, even if
 * the app has stayed open past midnight.
 */
const today = () => [getNowDay(), getNowDay()] as const

/** 应收对账: what each customer owed before some days, what came to it in them, and what they owe now */
export default class Reconciliation extends Report<ReconciledAccount> {
  endpoint = 'reconciliation_list' as const
  name = '应收对账'
  hint = '搜索单号、客户'
  columns = 2
  private kind = new BasisFilter('对账类型', 'dzlx', [{ title: '汇总对账' }, { title: '分类对账' }])
  /**
   * The kind filter has to be declared above this field, because fields are set in order and the
   * list takes the object itself. The toggle for 本期有交易 is offered only in the summary.
   */
  filters = [
    new PeriodFilter('rqc', 'rqd', today(), '开单日期'), this.kind, ...customerFilters(this.client),
    toggle('区分地址', 'qfdz', { start: true }), toggle('显示0余额', 'glye', { start: true }),
    ...offeredWhile(() => !this.isDetailed, toggle('本期有交易', 'bqjy')),
  ]

  private get isDetailed() { return this.kind.shown === '分类对账' }
  /**
   * Empty until a request with a starting day has been made; it follows what was asked, not what
   * the filter says now.
   */
  get subject() { return this.asked.rqc ? `${this.asked.rqc}至${this.asked.rqd}` : '' }

  /** The other kind of account has other figures: these rows are gone until it is loaded. */
  isShown() { return this.asked.dzlx === this.kind.shown }

  protected sumsOf({ qcyehj, bqyshj, bqyskhj, yehj }: Record<string, unknown>) {
    // A sum that the server leaves out counts as 0.
    return plainFigures(this.isDetailed ? { 期末余额: yehj } : { 期初余额: qcyehj, 本期预收: bqyshj, 本期应收: bqyskhj, 期末余额: yehj }, (amount) => amount ?? 0)
  }

  card(row: ReconciledAccount): Card {
    return { title: row.khmc, amount: this.isDetailed ? row.ye : undefined, subtitle: row.khbm, tags: paidAhead(row.ye, '客户'), ...reachedAt(row), details: [['销售渠道', row.xsqd], ...servedBy(row)] }
  }

  figures({ qcye, bqys, bqysk, ye, qcys, ckhx, skhx, ysye, qcysk, hxys, yskye }: ReconciledAccount) {
    if (!this.isDetailed) return plainFigures({ 期初: qcye, 预收: bqys, 应收: bqysk, 期末: ye }, formatNum)
    // Here the amounts are written as they come behind the sign, while the summary above passes
    // them through formatNum.
    return plainFigures({
      期初预收: qcys, 本期预收: bqys, 出库核销: ckhx, 收款核销: skhx, 预收余额: ysye, 期初应收: qcysk, 本期应收: bqysk, 核销应收: hxys, 应收余额: yskye, 余额: ye,
    }, (amount) => `￥${amount}`)
  }

  open({ khbm, shdz, ye }: ReconciledAccount) {
    // Taken from the last request, so that the detail page covers the same days as the row. The
    // address goes along only if addresses were told apart; otherwise it is empty.
    const { rqc, rqd, qfdz } = this.asked
    return open('/pages/xhstatement/reconciliation_detail', { rqc, rqd, khbm, shdz: qfdz ? shdz : '', je: ye })
  }
}
