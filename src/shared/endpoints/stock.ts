interface Counted { rows: unknown[], total: number }

/** 库存: what is there, what is promised, what is missing */
declare module './index' {
  interface Endpoints {
    inventory_summary_list: Counted
    /** 同盟仓: what befriended dealers have for sale */
    inventory_alliance_list: Counted
    /** Its count stands beside the data; the sums are those of all rows. */
    balance_list: { rows: unknown[], jcsl: number, jcje: number }
    /** Both ledgers */
    inventory_amount: Counted
    /** The documents behind a row of a ledger */
    ledger_detail: Counted
    /** What is missing for one order or delivery */
    inventory_outStockBills: Counted
    /** The lines of bills behind a figure of the summary */
    inventory_reserve: unknown[]
    inventory_occupy: unknown[]
    inventory_transit: unknown[]
    inventory_estimated: unknown[]
  }
}

export {}
