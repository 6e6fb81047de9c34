import type { BillHeader } from '../header'
import type { SourceLine, SourceLines } from './source-lines'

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

/** The lines of earlier work, apart from their bills */
type WorkDone<Word extends 'Installation' | 'Maintenance'> = Omit<SourceLines, 'detail' | 'rows'>
  & { [Name in `upms${Word}Sheet`]?: Pick<BillHeader, 'xtdh' | 'kdrq'>[] } & { [Name in `upms${Word}Detail`]?: SourceLine[] }

/** 安装单 and 维修单 beside what all bills have */
declare module './index' {
  interface Endpoints {
    /** What a customer got and nobody has installed yet */
    installation_choosedeliverymx: SourceLines
    installation_mxinfobyid: WorkDone<'Installation'>
    maintenance_mxinfobyid: WorkDone<'Maintenance'>
    /** 订货单 for the parts of a repair */
    maintenance_generateOrder: { orderId: number }
  }
}
