/*
 * Lists the purchase orders whose goods can be taken into stock. The supplier code the page was
 * opened with goes into the request, and about returns the same code.
 */
import { choice, dates } from '@/components/filters/declare'
import { rkztinfo } from '@/shared/config/options'
import type { Purchase } from '@/shared/kinds/purchase'
import { purchaseCard, purchaseFilters } from '@/families/purchases/purchases'
import { SourceBills } from '@/families/source-lines/source-bills'

/** 采购单, whose goods a stock-in takes over: those of the bill's supplier */
export default class ChoosePurchase extends SourceBills<Purchase> {
  endpoint = 'entrepot_choosepurchase' as const
  name = '采购单'
  hint = '搜索单号、供应商编码、供应商名称、备注'
  lines = '/pages/entrybank/choose_purchase_mx'
  tabs = [dates('kdstartdate', 'kdenddate'), choice('入库', 'rkzt', rkztinfo)]
  filters = purchaseFilters()

  /**
   * gysbm is spread in last, so it wins over a field of that name in the inherited body.
   */
  body() { return { ...super.body(), gysbm: this.given.gysbm } }
  about() { return { gysbm: this.given.gysbm } }
  idOf({ purchase_id }: Purchase) { return purchase_id }
  card(row: Purchase) { return purchaseCard(row) }
}
