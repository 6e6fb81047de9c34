import type { CategoryClass } from '../config/options'

/** 费用类别, as its list tells it */
export interface CostCategory {
  costId: number
  /** 编号 */
  bh: string
  /** 名称 */
  mc: string
  /** 类别; empty until it is chosen */
  szlb: CategoryClass | ''
  /** 上级, 上级编号 and 上级名称 */
  sjId: number | ''
  sjbh: string
  sjmc: string
  /** 计算利润 */
  jslr: boolean
  /** 计入返点 */
  jrfd: boolean
  /** 启用 */
  qy: boolean
  bz: string
}
