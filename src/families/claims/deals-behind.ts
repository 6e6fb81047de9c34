import { formatDate } from '@/shared/dates'
import { sumOf } from '@/shared/numbers'
import { DetailReport } from '../report/drill-down'

/** What a partner gets for one deal, or for goods of it */
export interface Commission {
  /** 开单日期, 单据类型 and 系统单号 of the deal */
  kdrq: string | number
  djlx: string
  xtdh: string
  /** 提成率 and 提成金额 */
  tcl: number | string
  tcje: number | string
}

/** What stands behind a business expense. All of it is read, so that the total is that of the bill. */
export abstract class DealsBehind<Row extends Commission> extends DetailReport<Row> {
  columns = 2

  get subject() {
    const { hsyj, rqc = '', rqd } = this.given
    return [rqc, rqd ? `至 ${rqd}` : '', hsyj].filter(Boolean).join(' ')
  }
  /** Some of the rows don't make a total. */
  get sums() { return [{ label: '合计提成金额:', value: this.list.state === 'done' ? sumOf(this.list.rows, ({ tcje }) => tcje) : '-' }] }

  protected body() { return { id: this.given.id } }
  day({ kdrq }: Row) { return formatDate(kdrq, 3) as string }

  async reload(keepPlace = false) {
    await super.reload(keepPlace)
    while (this.list.state === 'idle') await this.list.more()
  }
}
