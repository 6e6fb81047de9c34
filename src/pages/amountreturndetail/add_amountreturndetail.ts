import { billKinds } from '@/shared/bill-kinds'
import { checkTexts } from '@/core/validator'
import { SalesReturn } from '@/families/returns/sales-return'

/** 数量销售退货单 */
export default class AddQuantityReturn extends SalesReturn {
  kind = billKinds.amountreturndetail

  /** What it needs is for the server to say. */
  protected check() { return checkTexts({ ...this.order, ...this.client }) }
}
