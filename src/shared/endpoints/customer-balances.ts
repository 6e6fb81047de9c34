interface Totals { total: number, sumdhsl: number | null, sumdhmoney: number | null }

export interface AllianceMemberRow {
  member_id: number
  /** 联盟成员 */
  cymc: string
}

/** What hangs on a customer: their money, their deals, and when to call them */
declare module './index' {
  interface Endpoints {
    /** 客户余额, with the sum of all; the count stands beside the data. */
    clientrecord_balance: { rows: unknown[], ye: number }
    /** The documents behind one amount of a balance */
    clientrecord_balance_detail: unknown[]
    /** 客户未下单提醒 and 客户生日提醒 */
    clientrecord_order: unknown[]
    clientrecord_birthday: unknown[]
    /** 交易记录: a list for each kind of deal, and beside it a list with its totals */
    cilentrecord_deal: Record<string, unknown[] | [Totals]>
    cilentrecord_dealCustomer: Record<string, unknown[] | [Totals]>
    /** The companies of the dealer alliance */
    union_member: AllianceMemberRow[]
    yixiang_unionmember: (AllianceMemberRow & { lmbm: string, lmmc: string })[]
  }
}
