import type { Id } from '../id'
import type { OpenAdvance } from './receivables'

/** 预收, as the bills that use it know it */
export interface UsableAdvance extends OpenAdvance {
  colleId: number
  customerId?: Id
  lczt: string
  /** 未核销金额 */
  whxje: number
}

declare module './index' {
  interface Endpoints {
    /** 预收款单 that an order can be linked to */
    advancereceived_chooseys: UsableAdvance[]
    /** 预收款单 that a delivery can write off */
    advancereceived_chooseysd: UsableAdvance[]
    /** What a customer has paid in advance at an address, and how much of it is used */
    advancereceived_receivable: { lsys?: number | null, lshx?: number | null }
  }
}
