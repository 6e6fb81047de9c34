/*
 * Sets the common count list to amountinvent and type 1.
 */
import { billKinds } from '@/shared/bill-kinds'
import { CountList } from '@/families/counts/count-list'

/** 数量盘点单列表 */
export default class QuantityCounts extends CountList {
  kind = billKinds.amountinvent
  type = 1 as const
}
