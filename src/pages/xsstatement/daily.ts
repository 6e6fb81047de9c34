/*
 * Shows what departments have ordered, delivered, returned and received over a period that starts
 * out as today. The filters go out through body(), read() turns the reply into rows, and both the
 * sums and the figures of a card are made from these rows by way of dailyAmounts. A figure opens
 * the bills of its kind for the period that was asked.
 */
import { department, organisation } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { getNowDay } from '@/shared/dates'
import type { DailySummaryRow } from '@/shared/endpoints/daily-reports'
import { rounded, sumOf } from '@/shared/numbers'
import type { Reply } from '@/core/request'
import { dailyAmounts, daysOf, openDailyBills } from '@/families/report/dated-bills'
import { PeriodFilter } from '@/families/report/filters'
import { Report, type Figure } from '@/families/report/report'

/**
 * Stands in when a reply has no rows. It has no amounts, so they show as ￥0, and its two equal
 * names leave the subtitle empty.
 */
const headOffice: DailySummaryRow = { szjg: '总公司', xsbm: '总公司' }

/** 销售日报: what each department has sold in some days */
export default class Daily extends Report<DailySummaryRow> {
  endpoint = 'daily_list' as const
  name = '销售日报'
  hint = '搜索分支机构、销售部门'
  columns = 2
  private branch = organisation('分支机构', 'szjg')
  private people = department('销售部门', 'xsbm')
  /**
   * branch and people must be declared above this, since class fields are set in order.
   */
  filters = [new PeriodFilter('rqc', 'rqd', [getNowDay(), getNowDay()], '开单日期'), this.branch, this.people]
  list = this.whole()

  get heading() { return this.name }
  get subject() { return daysOf(this.asked) }

  /** Branch and department go out by their ids. */
  body() { return { ...super.body(), szjg: this.branch.chosen?.id ?? null, xsbm: this.people.chosen?.id ?? null } }

  protected read({ data }: Reply<unknown> & { ok: true }) {
    // The rows are the first item of the data, which may be missing.
    const [rows] = data as [DailySummaryRow[]?]
    return { rows: rows?.length ? rows : [headOffice] }
  }

  protected sumsOf(): Figure[] {
    return dailyAmounts.map(([field, label]) => ({ label: `${label}合计`, value: `￥${rounded(sumOf(this.list.rows, (row) => row[field]), 2)}` }))
  }

  card({ szjg, xsbm }: DailySummaryRow): Card { return { title: xsbm, subtitle: szjg === xsbm ? '' : szjg } }

  figures(row: DailySummaryRow): Figure[] {
    const { rqc, rqd } = this.asked
    return dailyAmounts.map(([field, label, page]) => ({ label: `${label}金额`, value: `￥${row[field] || 0}`, open: () => openDailyBills(page, { rqc, rqd }) }))
  }
}
