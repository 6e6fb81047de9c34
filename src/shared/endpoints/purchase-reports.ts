/** What was bought, what it cost to bring it in, and what is still owed for it */
declare module './index' {
  interface Endpoints {
    /** 入库费用统计 */
    storage_fee: unknown[]
    /** 智能采购提醒 */
    smart_purchase: { data: unknown[], total: number }
    /** 采购汇总统计 */
    purchase_summary: unknown[]
    /** 采购未入库统计: lines that haven't come in altogether, their quantity and their amount */
    purchase_not_received: { rows: unknown[] } & Record<'zsl' | 'zje', number>
    /** 采购到货提醒: lines that should have come in, and how much of them hasn't */
    purchase_remind: { rows: unknown[], zsl: number }
    purchase_tracking: unknown[]
    requisition_tracking: unknown[]
    /** 应付欠款提醒: firms with what is owed to them, and the sum of it; their count stands beside the data. */
    arrears_due: { rows: unknown[], ye: number }
    arrears_detail: { rows: unknown[] }
    /** 应付对账: firms with the movements of a period, and four sums */
    payable_list: { rows: unknown[] } & Record<'qcyehj' | 'bqyufhj' | 'bqyfhj' | 'yehj', number>
    payable_detail: { rows: unknown[], jyjehj: number }
  }
}

export {}
