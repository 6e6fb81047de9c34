/*
 * Sets up the shared performance ledger for delivered amounts, sorted downwards by ckje.
 */
import { PerformanceLedger } from './performance-ledger'

/** 出库金额 of 销售业绩 */
export default class PerformanceDelivery extends PerformanceLedger {
  name = '销售业绩_出库金额明细'
  order = 'ckje desc'
  protected jelx = 1
  protected passed = 'ckje' as const
}
