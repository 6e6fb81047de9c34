import { choice, dates } from '@/components/filters/declare'
import { formatDate } from '@/shared/dates'
import { numberOf } from '@/shared/numbers'
import type { Query } from '@/shell/page'
import { Chooser } from '../chooser/chooser'

export type OpenerRow = Record<string, unknown>

/**
 * Documents that aren't settled yet, one of which goes into the row that the opener is editing. By the `type` of the
 * address they are for the write-offs of a receipt or a payment (1), for the advances that it uses (2), or for an offset (3).
 */
export abstract class OpenDocuments<Row extends { xtdh: string, kdrq: string | number }> extends Chooser<Row> {
  /** 类型 of what can be settled, and of the advances */
  protected abstract readonly kinds: readonly [settled: string[], advances: string[]]
  /** Where the rows of the opener say which document they mean, by `type` */
  protected abstract readonly named: Record<string, string>

  protected get isAdvance() { return this.type === '2' }

  load(query: Query) {
    super.load(query)
    this.tabs = [dates('kdrqc', 'kdrqd', { control: 'wheels' }), choice('类型', 'djlx', this.kinds[this.isAdvance ? 1 : 0])]
  }

  /** Whether the server must be told that the document of this row of the opener is taken */
  protected isTaken(_row: OpenerRow): boolean { return true }

  body() {
    const rows: OpenerRow[] = this.below?.[this.isAdvance ? 'prepaids' : 'verifys']?.list ?? []
    const field = this.named[this.type] ?? this.named[1]
    return { ...super.body(), yddhs: rows.filter(this.isTaken).map((row) => row[field]).join(',') }
  }

  /** With how much of what is open the row begins */
  protected proposed(open: unknown): number { return this.below.proposed?.(this.type, numberOf(open)) ?? numberOf(open) }

  idOf({ xtdh }: Row): string | number { return xtdh }
  day({ kdrq }: Row) { return formatDate(kdrq, 3) }
}
