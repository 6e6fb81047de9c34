/** 跟踪记录: a talk with a lead */
export interface Track {
  trackId: number
  /** 跟踪日期 */
  gzrq: string
  /** 联系人 and 联系方式 */
  lxr: string
  lxfs: string
  /** 洽谈内容 and 装修进度 */
  qtlr: string
  zxjd: string
  /** 下次跟踪日期 */
  xcgzrq: string
  /** 经手人 */
  jsr: string
  /** When it was last changed */
  xgsj: string
}

/** 意向客户 beside what all bills have */
declare module './index' {
  interface Endpoints {
    yixiang_savetracks: Track
    /** A track with its new photos */
    yixiang_savetrackfj: Track
    yixiang_deltracks: null
    /** 交接: others look after the leads from now on */
    yixiang_shift: null
    /** Whether the leads may be shared with the alliance */
    yixiang_share: null
    /** The lead beside another one in the list; 0 where there is none */
    paging_id: number | null
    /** The code of the customer that a lead has become */
    cilentrecord_getCustomer: string
    cilentrecord_generateCustomer: null
    cilentrecord_generateDinhuo: { orderId: number }
    cilentrecord_generateAdvancereceived: { upmsPaymentForm: { paymentId: number } }
  }
}
