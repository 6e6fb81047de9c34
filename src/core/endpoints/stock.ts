/** 库存: what is there, what is promised, what is missing */
declare module './index' {
  interface Endpoints {
    inventory_summary_list: { rows: unknown[], total: number }
    /** The orders behind a reserved quantity */
    inventory_reserve: unknown[]
  }
}

export {}
