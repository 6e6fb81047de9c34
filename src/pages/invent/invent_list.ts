/*
 * Sets up the shared list of counts for invent bills.
 */
import { billKinds } from '@/shared/bill-kinds'
import { CountList } from '@/families/counts/count-list'

/** 盘点单列表 */
export default class Counts extends CountList {
  kind = billKinds.invent
  type = 0 as const
}
