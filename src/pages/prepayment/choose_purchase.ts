import { formatDate } from '@/shared/dates'
import { Chooser } from '@/families/chooser/chooser'
import { purchaseCard, type PurchaseRow } from '@/families/purchases/purchases'

interface Purchase extends PurchaseRow {
  /** 折前金额 */
  zqzje: number
}

/** 选择采购单: what a prepayment is for */
export default class ChoosePurchase extends Chooser<Purchase> {
  endpoint = 'prepayment_choosepurchase' as const
  name = '选择采购单'
  hint = '搜索单号、供应商编码、供应商名称、备注'

  body() { return { ...super.body(), gysbm: this.given.gysbm ?? '', ordertype: this.given.ordertype ?? '' } }

  idOf({ purchase_id }: Purchase) { return purchase_id }
  day({ kdrq }: Purchase) { return formatDate(kdrq, 3) as string }
  card(row: Purchase) { return { ...purchaseCard(row), amount: row.zje } }

  write({ xtdh: cgdh, zje: cgje, zqzje, gysbm, gysmc }: Purchase) { return { order: { cgdh, cgje, zqzje }, client: { gysbm, gysmc } } }
}
