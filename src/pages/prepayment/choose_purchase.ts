/*
 * Lets a purchase be picked as what a prepayment is for, and turns the picked row into the order
 * and client fields written back.
 */
import { formatDate } from '@/shared/dates'
import type { PayablePurchase } from '@/shared/endpoints/payments'
import { clean, numberOf } from '@/shared/numbers'
import { Chooser } from '@/families/chooser/chooser'
import { purchaseCard } from '@/families/purchases/purchases'

/** 选择采购单: what a prepayment is for */
export default class ChoosePurchase extends Chooser<PayablePurchase> {
  endpoint = 'prepayment_choosepurchase' as const
  name = '选择采购单'
  hint = '搜索单号、供应商编码、供应商名称、备注'

  /**
   * A gysbm or ordertype the opener didn't give goes out as an empty string.
   */
  body() { return { ...super.body(), gysbm: this.given.gysbm ?? '', ordertype: this.given.ordertype ?? '' } }

  idOf({ purchase_id }: PayablePurchase) { return purchase_id }
  day({ kdrq }: PayablePurchase) { return formatDate(kdrq, 3) }
  card(row: PayablePurchase) { return { ...purchaseCard(row), amount: row.zje } }

  /** Nobody pays for what was cancelled. */
  write({ xtdh: cgdh, zje, qxje, zqzje, yyfje = 0, gysbm, gysmc }: PayablePurchase) {
    // The cancelled part comes off the total: zje 500 with qxje 120 gives cgje 380.
    return { order: { cgdh, cgje: clean(numberOf(zje) - numberOf(qxje)), zqzje, yyfje }, client: { gysbm, gysmc } }
  }
}
