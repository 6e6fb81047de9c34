import type { Card } from '@/components/list/card'
import { formatQuantity } from '@/shared/numbers'
import type { BillRow } from '../list/bill-list'

/** 请购单 in a list */
export interface RequisitionRow extends BillRow {
  requisitionId: number
  zbdh: string
  /** 关联单号 */
  gldh: string
  /** 总数量 */
  zsl: number
  /** 请购依据 */
  qgyj: string
  /** 采购状态 */
  cgzt: string
  /** 请购部门 */
  qgbm: string
  /** 请购人 */
  qgr: string
  bz: string
}

/** 请购依据: where the lines of a requisition come from */
export const qgyjinfo = ['手工录入', '订货单号']

export const requisitionCard = ({ qgbm, zsl, qgyj, cgzt, lczt, xtdh, zbdh, gldh, qgr, bz }: RequisitionRow): Card => ({
  title: qgbm, figure: formatQuantity(zsl), tags: [qgyj, cgzt], state: lczt, note: bz,
  details: [['系统单号', xtdh], ['自编单号', zbdh], ['关联单号', gldh], ['请购人', qgr]],
})
