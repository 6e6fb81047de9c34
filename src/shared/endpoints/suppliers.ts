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
  /** 启用 */
  qy: boolean
}

declare module './index' {
  interface Endpoints {
    supplier_list: Supplier[]
    othertrade_list: OtherTrader[]
    /** Each customer once, with one of their addresses */
    clientrecord_list: { rows: unknown[], total: number }
  }
}
