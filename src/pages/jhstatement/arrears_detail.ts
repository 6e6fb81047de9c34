import { PayableLedger } from './payable-ledger'

/** 应付欠款提醒_明细账本: the bills behind what a firm is owed */
export default class ArrearsDetail extends PayableLedger {
  endpoint = 'arrears_detail' as const
  name = '应付欠款提醒_明细账本'

  get subject() { return this.given.gysmc ?? '' }
  get sums() { return [{ label: '交易金额合计:', value: `￥${this.given.je}` }] }
}
