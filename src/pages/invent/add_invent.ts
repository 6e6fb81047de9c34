/*
 * Sets up the shared stock count editor for invent bills.
 */
import { billKinds } from '@/shared/bill-kinds'
import { StockCount } from '@/families/counts/stock-count'

/** 盘点单 */
export default class AddCount extends StockCount {
  kind = billKinds.invent
  type = 0 as const
}
