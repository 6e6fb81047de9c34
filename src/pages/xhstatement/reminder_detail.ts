/*
 * Lists a customer's documents by the customer code and address it was opened with, both empty if
 * not given; unlike the reconciliation ledger, it sends no period.
 */
import type { DebtRow } from '@/shared/endpoints/debts'
import { CustomerDocuments } from '@/families/customers/customer-documents'

/** 应收欠款提醒_明细账本: what is open of each document of a customer */
export default class ReminderDetail extends CustomerDocuments<DebtRow> {
  endpoint = 'reminder_detail' as const
  name = '应收欠款提醒_明细账本'

  body() {
    const { khbm = '', shdz = '' } = this.given
    return { khbm, shdz }
  }

  /**
   * A missing total is written as ￥0.
   */
  protected sumsOf({ zje }: Record<string, unknown>) { return [{ label: '合计金额:', value: `￥${zje ?? 0}` }] }

  protected amountOf({ jyje }: DebtRow) { return jyje }
}
