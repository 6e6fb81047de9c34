/*
 * Lists purchases with tabs for date, state and receipt, and with filters for the supplier and the
 * fields purchases share.
 */
import { choice, dates, state } from '@/components/filters/declare'
import { billKinds } from '@/shared/bill-kinds'
import { rkztinfo } from '@/shared/config/options'
import { unchosen } from '@/shared/input'
import type { Purchase } from '@/shared/kinds/purchase'
import { BillList } from '@/families/list/bill-list'
import { purchaseCard, purchaseFilters } from '@/families/purchases/purchases'
import { supplierFilter } from '@/families/storage/storage-list'

/** 采购单列表 */
export default class Purchases extends BillList<Purchase> {
  kind = billKinds.purchase
  hint = '搜索单号、供应商、备注'
  /**
   * Must stay above `filters`, which reads this.client: class fields are set in the order they are
   * written.
   */
  client = { gysbm: unchosen }
  tabs = [dates('kdstartdate', 'kdenddate'), state(), choice('入库', 'rkzt', rkztinfo)]
  filters = [supplierFilter(this.client), ...purchaseFilters()]

  /**
   * List rows carry the id as purchase_id, while the purchase page calls it purchaseId.
   */
  idOf({ purchase_id }: Purchase) { return purchase_id }
  card(row: Purchase) { return purchaseCard(row) }
}
