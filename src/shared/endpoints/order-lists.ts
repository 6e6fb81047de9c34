declare module './index' {
  interface Endpoints {
    /** 预收款单 that an order can be linked to */
    advancereceived_chooseys: unknown[]
    /** 预收款单 that a delivery can write off */
    advancereceived_chooseysd: unknown[]
    /** What a customer has paid in advance at an address, and how much of it is used */
    advancereceived_receivable: { lsys?: number | null, lshx?: number | null }
  }
}

export {}
