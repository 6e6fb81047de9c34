import { isOfKind } from '@/shared/bill-kinds'
import type { PerformanceDetail } from '@/shared/endpoints/daily-reports'
import { PerformanceLedger } from './performance-ledger'

/** 收款金额 of 销售业绩 */
export default class PerformanceCollection extends PerformanceLedger {
  name = '销售业绩_收款金额明细'
  order = 'skje desc'
  protected jelx = 3
  protected passed = 'skje' as const

  /** Deposits and advances lead on; a receipt opens nothing. */
  open(row: PerformanceDetail) { return isOfKind(row.djlx, 'receivables') ? undefined : super.open!(row) }
}
