import type { Id } from '../id'
import type { Purchase } from '../kinds/purchase'
import type { SupplierFacts } from '../parties'

/** A document of a firm that isn't settled yet */
export interface SupplierDocument extends SupplierFacts {
  /** 单据类型 */
  djlx: string
  xtdh: string
  zbdh?: string
  kdrq: string
  /** 摘要 */
  zy?: string
  /** 单据金额, and 已付金额 of it; of an advance 预付金额 */
  je: number
  yfje: number
  /** 关联金额, and what no bill holds yet */
  glje: number
  wglje: number
  /** 占用单据: a bill that holds some of it without being effective */
  holder?: string
}

/** 应付: a document for which a firm is owed money */
export interface OpenPayable extends SupplierDocument {
  /** The id of the document */
  ybid: number
  /** 单据金额 and 已付金额, under the names that payments read */
  jsje: number
  jsyfje: number
}

/** 预付: what a firm was paid in advance */
export interface OpenPrepayment extends SupplierDocument {
  /** 已核销金额 */
  hxje: number
}

/** A purchase that can be paid in advance */
export interface PayablePurchase extends Purchase {
  /** 折前金额 */
  zqzje: number
  /** 已预付金额 */
  yyfje?: number
}

/** 付款单、预付款单、应付冲销单: what they can do beside the operations of every bill */
declare module './index' {
  interface Endpoints {
    payment_cope_list: OpenPayable[]
    payment_pay_list: OpenPrepayment[]
    /** Prepayments are saved by two endpoints, for new ones and for known ones. */
    prepayment_create: { prepaymentId: Id }
    prepayment_update: { prepaymentId: Id }
    prepayment_choosepurchase: PayablePurchase[]
  }
}
