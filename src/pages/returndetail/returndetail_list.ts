import { billKinds } from '@/shared/bill-kinds'
import { ReturnList, type ReturnRow } from '@/families/returns/return-list'

/** 销售退货单列表 */
export default class Returns extends ReturnList {
  kind = billKinds.returndetail

  card(row: ReturnRow) { return { ...super.card(row), amount: row.zje } }
}
