/*
 * Lists sales returns with the shared return card, but shows the row's `zje` as its amount.
 */
import { billKinds } from '@/shared/bill-kinds'
import type { ReturnNote } from '@/shared/kinds/returndetail'
import { ReturnList } from '@/families/returns/return-list'

/** 销售退货单列表 */
export default class Returns extends ReturnList {
  kind = billKinds.returndetail

  card(row: ReturnNote) { return { ...super.card(row), amount: row.zje } }
}
