/*
 * Sets up the shared list of dated bills for deliveries, sorted by kdrq downwards, with ckje as
 * the amount.
 */
import type { DailyBillRow } from '@/shared/endpoints/daily-reports'
import { deliveries } from '@/shared/sales'
import { DatedBills } from '@/families/report/dated-bills'

/** 出库日报 */
export default class DailyDeliveries extends DatedBills {
  type = '出库日报'
  order = 'kdrq desc'
  amount = 'ckje' as const
  tags: (keyof DailyBillRow)[] = ['ckyj', 'pczt', 'skzt']
  kinds = deliveries
}
