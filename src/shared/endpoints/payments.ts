import type { Id } from '../id'

/** 付款单、预付款单、应付冲销单: what they can do beside the operations of every bill */
declare module './index' {
  interface Endpoints {
    /** 应付: what firms are owed for. 预付: what they were paid in advance */
    payment_cope_list: unknown[]
    payment_pay_list: unknown[]
    /** Prepayments are saved by two endpoints, for new ones and for known ones. */
    prepayment_create: { prepaymentId: Id }
    prepayment_update: { prepaymentId: Id }
    prepayment_choosepurchase: unknown[]
  }
}
