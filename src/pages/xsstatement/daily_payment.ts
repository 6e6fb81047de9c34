import type { DailyBillRow } from '@/shared/endpoints/daily-reports'
import { orders } from '@/shared/sales'
import { DatedBills } from '@/families/report/dated-bills'

/** 收款日报: receipts, advance receipts and what was paid with an order; receipts open nothing. */
export default class DailyPayments extends DatedBills {
  type = '收款日报'
  order = 'ssje desc'
  amount = 'skje' as const
  tags: (keyof DailyBillRow)[] = ['djlx']
  kinds = [...orders, 'advancereceived'] as const
}
