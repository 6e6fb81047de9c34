import type { DebtRow } from '@/shared/endpoints/debts'
import { CustomerDocuments } from '@/families/customers/customer-documents'

/** 应收对账_明细账本: what a customer owed, and the documents that have moved it since */
export default class ReconciliationDetail extends CustomerDocuments<DebtRow> {
  endpoint = 'reconciliation_detail' as const
  name = '应收对账_明细账本'
  open = undefined

  body() {
    const { khbm = '', shdz = '', rqc = '', rqd = '' } = this.given
    return { khbm, shdz, rqc, rqd }
  }

  protected amountOf({ jyje }: DebtRow) { return jyje }
}
