import type { CompletableBill } from '../completion'

/** 完工单: what it can do beside the operations of every bill */
declare module './index' {
  interface Endpoints {
    /** Effective deliveries (`type` 1) and returns (2) of a customer that are on no completion bill yet */
    finish_bill_list: CompletableBill[]
  }
}
