import type { CustomerDocument, Taking } from '../money'

/** What came into an account in some days and left it */
export interface AccountFlow {
  /** 账户编号 and 账户名称 */
  zhbm: string
  zhmc: string
  /** 期初, 收入, 支出 and 期末 */
  qcye: number
  bqsr: number
  bqzc: number
  ye: number
}

/** A bill that has moved the money of an account. */
export interface FundRow extends CustomerDocument {
  /** 结算金额 */
  jsje: number
}

export interface HandedTaking extends Taking {
  /** 交款状态: whether the cashier has handed it in */
  jkzt: string
}

/** The company's accounts */
declare module './index' {
  interface Endpoints {
    /** 资金流水账: all accounts, with their four totals */
    capital_list: { rows: AccountFlow[] } & Record<'qcyehj' | 'bqsrhj' | 'bqzchj' | 'yehj', number>
    /** The movements of one account; their count stands beside the data. */
    capital_detail: { rows: FundRow[], jsjehj: number }
    /** 收银交款: what was taken in, with its total; the count stands beside the data. */
    reminder_payment: { rows: HandedTaking[], zje: number }
  }
}
