import type { CustomerDocument } from '../money'
import type { CustomerFacts } from '../parties'

/** What a customer owes */
export interface Debtor extends CustomerFacts {
  /** 欠款金额 */
  qkye: number
}

/** A document that has moved the account of a customer */
export interface DebtRow extends CustomerDocument {
  /** 金额: below 0 it lessens what is owed */
  jyje: number
}

/** The account of a customer in some days */
export interface ReconciledAccount extends CustomerFacts {
  /** 期初 and 期末余额 */
  qcye: number
  ye: number
  /** 本期预收: all money received */
  bqys: number
  /** 本期应收 */
  bqysk: number
  /** 期初预收, 出库核销, 收款核销 and 预收余额 */
  qcys: number
  ckhx: number
  skhx: number
  ysye: number
  /** 期初应收, 核销应收 and 应收余额 */
  qcysk: number
  hxys: number
  yskye: number
}

declare module './index' {
  interface Endpoints {
    reminder_list: { rows: Debtor[], zje: number, dz: boolean }
    reminder_detail: { rows: DebtRow[], zje: number }
    reconciliation_list: { rows: ReconciledAccount[], qcyehj: number, bqyshj: number, bqyskhj: number, yehj: number }
    reconciliation_detail: { rows: DebtRow[] }
  }
}
