import { untold } from '@/components/figure'
import { formatDate } from '@/shared/dates'
import type { Commission } from '@/shared/kinds/expense'
import { sumOf } from '@/shared/numbers'
import { DetailReport } from '../report/drill-down'

/** What stands behind a business expense. All of it is read, so that the total is that of the bill. */
export abstract class DealsBehind<Row extends Commission> extends DetailReport<Row> {
  columns = 2

  get subject() {
    const { hsyj, rqc = '', rqd } = this.given
    return [rqc, rqd ? `至 ${rqd}` : '', hsyj].filter(Boolean).join(' ')
  }
  /** Some of the rows don't make a total. */
  protected sumsOf() { return [{ label: '合计提成金额:', value: this.list.state === 'done' ? sumOf(this.list.rows, ({ tcje }) => tcje) : untold }] }

  protected body() { return { id: this.given.id } }
  day({ kdrq }: Row) { return formatDate(kdrq, 3) }

  async reload(keepPlace = false) {
    await super.reload(keepPlace)
    while (this.list.state === 'idle') await this.list.more()
  }
}
