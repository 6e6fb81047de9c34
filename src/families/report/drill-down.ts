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

  /** What the figure is about */
  get subject(): string {
    const { spbm, spdj, pc, ckbm, cwmc } = this.given
    return [spbm, spdj, pc, ckbm, cwmc].filter(Boolean).join(' | ')
  }

  body() {
    const { spbm, spdj, pc, ckbm, cwmc } = this.given
    return { spbm, spdj, pc: pc ?? null, ckbm, cwmc } as Record<string, unknown>
  }

  load({ qfsh, ...query }: Query) {
    // A figure that isn't kept by batch has lines of every batch.
    const { pc = '', ...rest } = query
    this.given = qfsh === undefined || qfsh === '1' ? { pc, ...rest } : rest
    this.sums = [{ label: '合计数量:', value: query.sl ?? '' }]
    return this.reload()
  }

  show() { return }
}
