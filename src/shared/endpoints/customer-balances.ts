import type { GoodsLine } from '../lines'
import type { CustomerDocument } from '../money'
import type { CustomerFacts } from '../parties'

/** 客户余额, and what makes it up */
export interface CustomerBalance extends Pick<CustomerFacts, 'khbm' | 'khmc' | 'lxr' | 'lxdh' | 'shdz'> {
  /** 余额 */
  ye: number
  /** 收款金额, 订货金额, 退货金额 and 冲销金额 */
  skje: number
  dhje: number
  thje: number
  cxje: number
}

/** A document behind one of these amounts, which stands under the name that its kind gives it */
export interface BalancedDocument extends CustomerDocument {
  /** 收款金额 or 退货金额 */
  je?: number
  /** 预收金额 */
  ysje?: number
  /** 订货金额 */
  dhje?: number
  /** 冲销金额 */
  cxje?: number
}

export interface WaitingCustomer extends CustomerFacts {
  /** The day of the last order, and how many days ago it was */
  xdrq: string
  xdts: number
}

export interface BirthdayCustomer extends CustomerFacts {
  /** 客户生日, and the days until then */
  khsr: string
  jlsr: number
}

/** A line of a bill with goods, a service or a visit */
export interface Deal extends GoodsLine {
  /** What it is: 1 to 5 a line of goods, 6 a service, 7 a visit */
  billscode: number
  /** The name of the bill's kind */
  billstype: string
  kdrq: string
  xtdh: string
  lxr?: string
  lxdh?: string
  shdz?: string
  /** The id of a bill with goods, a service or a visit */
  order_id?: number
  id?: number
  interviewId?: number
  /** What kind of service it is */
  typecode?: number
  lczt?: string
  /** The subject of a service, and the text of a task */
  billstheme?: string
  xq?: string
  /** When a service was done, and by whom */
  wgsj?: string
  sf?: string
  /** 总体评价 */
  ztpj?: string
  bz?: string
}

/** What the deals of a kind come to */
interface Totals {
  total: number
  /** 合计数量 and 合计金额 */
  sumdhsl: number
  sumdhmoney: number
}

export interface AllianceMemberRow {
  member_id: number
  /** 联盟成员 */
  cymc: string
}

/** What hangs on a customer: their money, their deals, and when to call them */
declare module './index' {
  interface Endpoints {
    /** 客户余额, with the sum of all; the count stands beside the data. */
    clientrecord_balance: { rows: CustomerBalance[], ye: number }
    /** The documents behind one amount of a balance */
    clientrecord_balance_detail: BalancedDocument[]
    /** 客户未下单提醒 and 客户生日提醒 */
    clientrecord_order: WaitingCustomer[]
    clientrecord_birthday: BirthdayCustomer[]
    /** 交易记录: a list for each kind of deal, and beside it a list with its totals */
    cilentrecord_deal: Record<string, Deal[] | Totals[]>
    cilentrecord_dealCustomer: Record<string, Deal[] | Totals[]>
    /** The companies of the dealer alliance */
    union_member: AllianceMemberRow[]
    yixiang_unionmember: (AllianceMemberRow & { lmbm: string, lmmc: string })[]
  }
}
