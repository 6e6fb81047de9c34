import type { BalancedDocument } from '@/shared/endpoints/customer-balances'
import { numberOf } from '@/shared/numbers'
import { CustomerDocuments } from '@/families/customers/customer-documents'

/** What each `type` lists, and the amount of its rows */
const kinds: Record<string, [name: string, amountOf: (row: BalancedDocument) => unknown]> = {
  1: ['收款金额明细', ({ je, ysje }) => numberOf(je) ? je : ysje],
  2: ['订货金额明细', ({ dhje }) => dhje],
  3: ['退货金额明细', ({ je }) => je],
  4: ['冲销金额明细', ({ cxje }) => cxje],
}

/** The documents that make up one amount of a customer's balance */
export default class BalanceDetail extends CustomerDocuments<BalancedDocument> {
  endpoint = 'clientrecord_balance_detail' as const

  private get kind() { return kinds[this.given.type ?? ''] ?? kinds[1] }
  get name() { return this.kind[0] }

  body() {
    const { khbm, shdz = '', rqc = '', rqd = '', type } = this.given
    return { khbm, shdz, rqc, rqd, type }
  }

  protected amountOf(row: BalancedDocument) { return this.kind[1](row) }
}
