import type { SourceLines } from './source-lines'

/** 售后类别: a kind of installing or repairing, and what a unit of it costs */
export interface ServiceCategory {
  id: number
  /** 编号 */
  bh: string
  /** 类别名称 */
  mc: string
  /** 类型 */
  lx: string
  /** 收费单价 */
  dj: number | string
  bz: string
}

/** 安装单 and 维修单 beside what all bills have */
declare module './index' {
  interface Endpoints {
    /** What a customer got and nobody has installed yet */
    installation_choosedeliverymx: SourceLines
    /** The lines of earlier work, apart from their bills */
    installation_mxinfobyid: SourceLines
    maintenance_mxinfobyid: SourceLines
    /** 订货单 for the parts of a repair */
    maintenance_generateOrder: { orderId: number }
  }
}
