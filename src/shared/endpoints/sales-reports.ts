/** What customers ordered and got, and the leads that want attention */
declare module './index' {
  interface Endpoints {
    /** 意向客户到期提醒; `validday` is for how many days a report holds. */
    customer_due: { rows: unknown[], validday: number }
    /** 意向客户跟踪提醒 */
    customer_track: { rows: unknown[] }
    /** 重新报备: how many leads were reported anew */
    yixiang_batchUpdate: number
    /** 销售汇总统计 */
    sale_summary: { rows: unknown[] }
    /** 订单送货提醒: orders, or their lines */
    order_reminder: { rows: unknown[] }
    /** 订单数量跟踪 and 订单金额跟踪 */
    order_track: unknown[]
    /** 库存占货超期提醒 */
    occupy_reminder: unknown[]
    /** 订单欠款查询 */
    order_arrears: unknown[]
  }
}

export {}
