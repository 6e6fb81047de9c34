/** 供应商, as lists name it */
export interface Supplier {
  providerId: number
  /** 供应商编码 */
  gysbm: string
  /** 供应商名称 */
  gysmc: string
  /** 往来性质 */
  wlxz: string
  /** 联系电话 */
  lxdh: string
  /** 启用 */
  qy: boolean
}

/** 供应商档案 */
export interface SupplierRecord extends Supplier {
  /** 联系人 and 联系地址 */
  lxr: string
  lxdz: string
  /** 开户银行, 银行户名 and 银行账户 */
  khyh: string
  yhhm: string
  yhzh: string
  /** 余额日期, 期初预付 and 期初应付 */
  yerq: string
  qcyf: number | ''
  qcyfk: number | ''
  bz: string
}

/** 其他往来单位: whom the company deals with, neither as customer nor as supplier */
export interface OtherTrader {
  traderId: number
  /** 往来编码 */
  wlbm: string
  /** 往来单位 */
  wldw: string
  /** 往来性质 */
  wlxz: string
  /** 联系人 */
  lxr: string
  /** 联系电话 */
  lxdh: string
  /** 联系地址 */
  lxdz: string
  /** 余额日期 and 期初余额 */
  yerq: string
  qcye: number | ''
  /** 启用 */
  qy: boolean
  bz: string
}

declare module './index' {
  interface Endpoints {
    supplier_list: Supplier[]
    other_trader_list: OtherTrader[]
    /** The same for choosers */
    othertrade_list: OtherTrader[]
  }
}
