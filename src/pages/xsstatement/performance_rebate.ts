/*
 * Sets up the shared performance ledger for rebates, which are drawn as posting cards.
 */
import type { PerformanceDetail } from '@/shared/endpoints/daily-reports'
import { postingCard } from '@/families/apportioned/posting'
import { PerformanceLedger } from './performance-ledger'

/** 返点金额 of 销售业绩 */
export default class PerformanceRebate extends PerformanceLedger {
  name = '销售业绩_返点金额明细'
  order = 'je desc'
  protected jelx = 4
  protected passed = 'fdje' as const
  /**
   * Hides the inherited open(), so a rebate leads nowhere.
   */
  open = undefined

  card(row: PerformanceDetail) { return postingCard(row, row.je) }
}
