import { formatDate } from '@/shared/dates'
import type { Card } from '@/components/list/card'
import type { Query } from '@/shell/page'
import { back } from '@/shell/stack'
import { Report } from './report'

/** What another page opens to explain a row or a figure: loaded once, for what that page has given. */
export abstract class DetailReport<Row extends object> extends Report<Row> {
  hint = ''
  given: Query = {}

  load(query: Query): unknown {
    // Opened by its address alone, there is nothing to explain.
    if (!Object.keys(query).length) return back()
    this.given = query
    return this.reload()
  }

  show() { return }
}

/** What a figure of the stock is made of: lines of bills under their days, and the figure itself as the total. */
export abstract class DrillDown<Row extends { kdrq: string | number }> extends DetailReport<Row> {
  abstract card(row: Row): Card

  day(row: Row) { return formatDate(row.kdrq, 3) }
  get sums() { return [{ label: '合计数量:', value: this.given.sl ?? '' }] }

  /** What the figure is about */
  get subject(): string {
    const { spbm, spmc = spbm, spdj, pc, ckbm, ckmc = ckbm, cwmc } = this.given
    return [spmc, spdj, pc, ckmc, cwmc].filter(Boolean).join(' | ')
  }

  body() {
    const { spbm, spdj, pc = null, ckbm = '', cwmc = '' } = this.given
    return Object.assign({ spbm, spdj, pc, ckbm, cwmc }, ...this.tabs.map((tab) => tab.query())) as Record<string, unknown>
  }

  load({ qfsh, pc = '', ...query }: Query) {
    // A figure that isn't kept by batch has lines of every batch.
    return super.load(qfsh === undefined || qfsh === '1' ? { pc, ...query } : query)
  }
}
