/** What one person gets of the performance of a bill */
export interface PerformanceRow {
  /** 姓名 */
  xm: string
  /** 工号 */
  gh: string
  /** 分配比例，% */
  bl: number | string
  /** 业绩金额 */
  yjje: number | string
}

declare module './index' {
  interface Endpoints {
    /** 应收: a customer's open documents */
    receivables_receivable_list: unknown[]
    /** 预收: a customer's open advances */
    receivables_collect_list: unknown[]
    list_performance_id: { rows: PerformanceRow[] }
    performance_save: unknown
  }
}
