/*
 * Sets up the shared performance ledger for written-off amounts, whose rows open nothing.
 */
import { PerformanceLedger } from './performance-ledger'

/** 冲销金额 of 销售业绩 */
export default class PerformanceWriteOff extends PerformanceLedger {
  name = '销售业绩_冲销金额明细'
  order = 'cxje desc'
  protected jelx = 5
  protected passed = 'cxje' as const
  open = undefined
}
