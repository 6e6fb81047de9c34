/** 意向客户 beside what all bills have */
declare module './index' {
  interface Endpoints {
    yixiang_savetracks: unknown
    /** A track with its new photos */
    yixiang_savetrackfj: unknown
    yixiang_deltracks: unknown
    /** 交接: others look after the leads from now on */
    yixiang_shift: unknown
    /** Whether the leads may be shared with the alliance */
    yixiang_share: unknown
    /** The lead beside another one in the list; 0 where there is none */
    paging_id: number | null
    /** The code of the customer that a lead has become */
    cilentrecord_getCustomer: string
    cilentrecord_generateCustomer: unknown
    cilentrecord_generateDinhuo: { orderId: number }
    cilentrecord_generateAdvancereceived: { upmsPaymentForm: { paymentId: number } }
  }
}

export {}
