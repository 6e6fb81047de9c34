/*
 * Ties the common return list to bills of the kind amountreturndetail.
 */
import { billKinds } from '@/shared/bill-kinds'
import { ReturnList } from '@/families/returns/return-list'

/** 数量销售退货单列表 */
export default class QuantityReturns extends ReturnList {
  kind = billKinds.amountreturndetail
}
