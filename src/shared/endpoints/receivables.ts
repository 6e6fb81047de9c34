import type { CustomerDocument } from '../money'
import type { CustomerIds, ServedCustomer } from '../parties'

/** A document of a customer that isn't settled yet */
export interface OpenDocument extends CustomerDocument, ServedCustomer, Partial<CustomerIds> {
  /** The id of the document */
  ybid: number
  zbdh?: string
  /** 摘要 */
  zy?: string
  /** 占用单据: a bill that holds some of it without being effective */
  holder?: string
}

/** 应收 */
export interface OpenReceivable extends OpenDocument {
  /** The id of the receivable that the document stands for */
  receivableId: number
  /** 单据金额 and 已收金额 */
  jsje: number
  jsysje: number
  /** 关联金额, and what no bill holds yet */
  glje: number
  wglje: number
}

/** 预收 */
export interface OpenAdvance extends OpenDocument {
  /** 预收金额 and 核销金额 */
  ysje: number
  hxje: number
  /** What no bill holds yet */
  hxwglje: number
}

/** What one person gets of the performance of a bill */
export interface PerformanceRow {
  performanceId: string
  /** The bill whose money is shared */
  orderId: number
  /** As what: a bill counts in full for its 业务员, and in full for its 导购员 */
  lx?: '业务员' | '导购员'
  /** 姓名 */
  xm: string
  /** 工号 */
  gh: string
  /** 分配比例，% */
  bl: number | string
  /** 业绩金额 */
  yjje: number | string
  /** When somebody last shared it out */
  xgsj?: string
}

declare module './index' {
  interface Endpoints {
    receivables_receivable_list: OpenReceivable[]
    receivables_collect_list: OpenAdvance[]
    list_performance_id: { rows: PerformanceRow[] }
    performance_save: null
  }
}
