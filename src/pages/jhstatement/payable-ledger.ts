import type { Card } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import { DetailReport } from '@/families/report/drill-down'

interface Entry {
  kdrq: string | number
  /** 单据类型 */
  djlx: string
  xtdh: string
  /** 交易金额 */
  jyje: number
  number: number
}

/** The bills that have moved the account of a firm, under their days */
export abstract class PayableLedger extends DetailReport<Entry> {
  isNumbered = true

  protected body() {
    const { gysbm, rqc, rqd, szjg } = this.given
    return { gysbm, rqc, rqd, szjg }
  }

  day({ kdrq }: Entry) { return formatDate(kdrq, 3) as string }
  card({ number, djlx, xtdh, jyje }: Entry): Card { return { title: `${number}. ${djlx}`, subtitle: xtdh, amount: jyje } }
}
