/*
 * Adds amounts of money to the stock ledger: each quantity from `quantities` is followed by its
 * amount, and the closing unit price ends the list.
 */
import type { StockLedger } from '@/shared/endpoints/stock'
import { formatNum } from '@/shared/numbers'
import type { Figure } from '@/families/report/report'
import InventoryLedger from './inventory_ledger'

/** 金额库存台账 */
export default class AmountLedger extends InventoryLedger {
  name = '金额库存台账'
  columns = 3
  /**
   * Passed on by the inherited `toBills`; with 1 the documents show a unit price too.
   */
  type = 1

  figures(row: StockLedger, inPieces: boolean): Figure[] {
    const [opening, received, issued, closing] = this.quantities(row, inPieces)
    const money = (label: string, amount: number | ''): Figure => ({ label, value: `￥${formatNum(amount)}` })
    return [
      opening, money('期初金额', row.qcje), received, money('入库金额', row.rkje), issued, money('出库金额', row.ckje),
      closing, money('期末金额', row.qmje), money('期末单价', row.qmdj),
    ]
  }
}
