/** The company's accounts */
declare module './index' {
  interface Endpoints {
    /** 资金流水账: all accounts, with their four totals */
    capital_list: { rows: unknown[] } & Record<'qcyehj' | 'bqsrhj' | 'bqzchj' | 'yehj', number>
    /** The movements of one account; their count stands beside the data. */
    capital_detail: { rows: unknown[], jsjehj: number }
    /** 收银交款: what was taken in, with its total; the count stands beside the data. */
    reminder_payment: { rows: unknown[], zje: number }
  }
}

export {}
