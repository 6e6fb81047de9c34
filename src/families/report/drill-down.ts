import { formatDate } from '@/core/dates'
import type { Card } from '@/components/list/card'
import type { Query } from '@/shell/page'
import { Report } from './report'

/** What a figure of a report is made of: lines of bills under their days, loaded once, and the figure itself as the total. */
export abstract class DrillDown<Row extends { kdrq: string | number }> extends Report<Row> {
  hint = ''
  given: Query = {}
  abstract card(row: Row): Card

  day(row: Row) { return formatDate(row.kdrq, 3) as string }
  get sums() { return [{ label: '合计数量:', value: this.given.sl ?? '' }] }

  /** What the figure is about */
  get subject(): string {
    const { spbm, spdj, pc, ckbm, cwmc } = this.given
    return [spbm, spdj, pc, ckbm, cwmc].filter(Boolean).join(' | ')
  }

  body() {
    const { spbm, spdj, pc = null, ckbm = '', cwmc = '' } = this.given
    return Object.assign({ spbm, spdj, pc, ckbm, cwmc }, ...this.tabs.map((tab) => tab.query())) as Record<string, unknown>
  }

  load({ qfsh, pc = '', ...query }: Query) {
    // A figure that isn't kept by batch has lines of every batch.
    this.given = qfsh === undefined || qfsh === '1' ? { pc, ...query } : query
    return this.reload()
  }

  show() { return }
}
