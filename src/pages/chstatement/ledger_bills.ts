/*
 * Lists the documents behind a ledger row, each with the quantity moved and the balance after it.
 * The ledger that opens it passes goods, period and `type`.
 */
import { servedBy, type Card } from '@/components/list/card'
import type { LedgerDocument } from '@/shared/endpoints/stock'
import { formatNum } from '@/shared/numbers'
import { DrillDown } from '@/families/report/drill-down'
import { PeriodFilter } from '@/families/report/filters'
import type { Figure } from '@/families/report/report'
import type { Query } from '@/shell/page'
import { orderCard } from './order-line'

/** 台账明细 */
export default class LedgerBills extends DrillDown<LedgerDocument> {
  endpoint = 'ledger_detail' as const
  name = '库存台账明细'
  columns = 4

  /**
   * The shorter title stands in when there is no heading but the name.
   */
  get heading() { return super.heading === this.name ? '台账明细' : super.heading }

  load({ rqc, rqd, ...query }: Query) {
    // The period becomes a tab if both ends are given; either way the dates are left out of the
    // query passed on.
    if (rqc && rqd) this.tabs = [new PeriodFilter('rqc', 'rqd', [rqc, rqd])]
    return super.load(query)
  }

  /** What lay there before the first document has no day. */
  day(row: LedgerDocument) { return super.day(row) || '期初' }

  card(row: LedgerDocument): Card {
    const { djlx: title, xtdh, khbm, khmc } = row
    // Without a customer there is nobody to show, so type and number do.
    if (!khbm) return { title, subtitle: xtdh }
    // `title` follows the spread to replace the customer's name, which moves to the details.
    return { ...orderCard(row, '', xtdh), title, details: [['客户名称', khmc], ...servedBy(row)] }
  }

  figures({ jysl, jcsl, dw, cbdj }: LedgerDocument): Figure[] {
    // The unit price is added for type 1, the ledger of amounts.
    return [
      { label: '交易数量', value: jysl }, { label: '结存数量', value: jcsl }, { label: '单位', value: dw },
      ...this.given.type === '1' ? [{ label: '结存单价', value: `￥${formatNum(cbdj)}` }] : [],
    ]
  }
}
