import type { CustomerFacts } from '../parties'

/** A receipt that a fund transfer carries from one account to another, with the customer who paid */
export interface CollectionRow extends CustomerFacts {
  rowno: number | string
  /** The id of a saved row */
  mxid?: number | string
  /** 单据类型 */
  djlx: string
  /** 系统单号 */
  xtdh: string
  /** 自编单号 */
  zbdh: string
  /** 开单日期 */
  kdrq: string | number
  /** 账户编号 */
  zhbh: string
  /** 账户名称 */
  zhmc: string
  /** 结算金额 */
  jsje: number | string
  /** 支票到账 */
  zpdz: string
  /** 摘要 */
  zy: string
}

declare module './index' {
  interface Endpoints {
    /** What came into an account (`zhbh`) between two days (`rqc`, `rqd`) and is still there */
    allocation_collection: CollectionRow[]
  }
}
