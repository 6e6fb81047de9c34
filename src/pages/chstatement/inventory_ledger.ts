/*
 * Shows how stock moved in a period: opening, received, issued and closing. `figures` takes these
 * from `quantities`, which a subclass can reuse to add its own, and the closing quantity leads
 * through `toBills` to the documents.
 */
import { toggle } from '@/components/filters/declare'
import type { StockLedger } from '@/shared/endpoints/stock'
import { PeriodFilter } from '@/families/report/filters'
import { goodsFilters, StockReport, type Figure } from '@/families/report/report'
import { open } from '@/shell/stack'

/** 数量库存台账 */
export default class InventoryLedger extends StockReport<StockLedger> {
  endpoint = 'inventory_amount' as const
  name = '数量库存台账'
  hasPieces = true
  columns = 2
  /** What the documents are opened for: 1 amounts, 2 quantities */
  type = 2

  filters = [new PeriodFilter(), ...goodsFilters(this.shoop), toggle('过滤0库存', 'glkc')]

  /**
   * Comes after the spread, so it replaces any `cwmc` that `super.body()` holds.
   */
  body() { return { ...super.body(), cwmc: '' } }

  /** 期初, 入库, 出库 and 期末, the last one with its documents */
  protected quantities(row: StockLedger, inPieces: boolean): [Figure, Figure, Figure, Figure] {
    // Counted in pieces, no figure opens the documents.
    if (inPieces) return [
      { label: '期初件数', value: row.qcjs }, { label: '入库件数', value: row.rkjs }, { label: '出库件数', value: row.ckjs }, { label: '期末件数', value: row.qmjs },
    ]
    return [
      { label: '期初数量', value: row.qcsl }, { label: '入库数量', value: row.rksl }, { label: '出库数量', value: row.cksl },
      { label: '期末数量', value: row.qmsl, open: () => this.toBills(row) },
    ]
  }

  figures(row: StockLedger, inPieces: boolean): Figure[] { return this.quantities(row, inPieces) }

  toBills({ spbm, spmc, spdj, pc, ckbm, ckmc, cwmc, qmsl }: StockLedger) {
    // The period is the one asked for, so the documents cover the same days as the row. `type` is
    // read from the instance, so a subclass's value counts.
    const { rqc, rqd } = this.asked
    return open('/pages/chstatement/ledger_bills', { spbm, spmc, spdj, pc, ckbm, ckmc, cwmc, sl: qmsl, rqc, rqd, type: this.type })
  }
}
