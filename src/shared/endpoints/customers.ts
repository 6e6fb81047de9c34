declare module './index' {
  interface Endpoints {
    /** What a service bill for the customer begins with */
    cilentrecord_generateAftersale: Record<string, unknown>
    /** Makes a visit to the customer. */
    cilentrecord_generateInterview: { interviewId: number }
    /** 交接: others look after the customers from now on */
    clientrecord_handover: null
    /** Whether the customers may be shared with the alliance */
    clientrecord_share: null
  }
}

export {}
