/** What was bought, what it cost to bring it in, and what is still owed for it */
declare module './index' {
  interface Endpoints {
    /** 入库费用统计 */
    storage_fee: unknown[]
  }
}

export {}
