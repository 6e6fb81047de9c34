import type { Figure } from '@/families/report/report'
import { PayableLedger } from './payable-ledger'

/** 应付对账_明细账本: the bills that moved the account of one firm */
export default class PayableDetail extends PayableLedger {
  endpoint = 'payable_detail' as const
  name = '应付对账_明细账本'

  get subject() {
    const { rqc, rqd, gysmc } = this.given
    return `${rqc} 到 ${rqd} · ${gysmc}`
  }

  protected sumsOf({ jyjehj }: Record<string, unknown>): Figure[] { return [{ label: '合计金额:', value: `￥${jyjehj || 0}` }] }
}
