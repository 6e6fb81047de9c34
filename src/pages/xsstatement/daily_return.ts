/*
 * Sets up the shared list of dated bills for returns, sorted by kdrq downwards, with thje as the
 * amount.
 */
import type { DailyBillRow } from '@/shared/endpoints/daily-reports'
import { returns } from '@/shared/sales'
import { DatedBills } from '@/families/report/dated-bills'

/** 退货日报 */
export default class DailyReturns extends DatedBills {
  type = '退货日报'
  order = 'kdrq desc'
  amount = 'thje' as const
  tags: (keyof DailyBillRow)[] = ['thyj', 'tkzt']
  kinds = returns
}
