import { billKinds } from '@/shared/bill-kinds'
import { SalesReturn } from '@/families/returns/sales-return'

/** 数量销售退货单 */
export default class AddQuantityReturn extends SalesReturn {
  kind = billKinds.amountreturndetail
  showsMoney = false
}
