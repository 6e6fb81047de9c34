/*
 * Sets up the shared performance ledger for returned amounts, sorted downwards by thje.
 */
import { PerformanceLedger } from './performance-ledger'

/** 退货金额 of 销售业绩 */
export default class PerformanceReturn extends PerformanceLedger {
  name = '销售业绩_退货金额明细'
  order = 'thje desc'
  protected jelx = 2
  protected passed = 'thje' as const
}
