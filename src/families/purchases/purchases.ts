import { choice, department, employee, text } from '@/components/filters/declare'
import type { Filter } from '@/components/filters/filter'
import type { Card } from '@/components/list/card'
import { formatJhNum } from '@/shared/numbers'
import type { BillRow } from '../list/bill-list'

/** 采购单 in a list */
export interface PurchaseRow extends BillRow {
  purchase_id: number
  gysbm: string
  gysmc: string
  /** 总金额 */
  zje: number
  /** 采购依据 */
  cgyj: string
  /** 入库状态 */
  rkzt: string
  /** 采购员 */
  cgy: string
  /** 需求部门 */
  xqbm: string
  /** 内部采购 */
  nbcg: number
  bz: string
}

/** 采购依据: where the lines of a purchase come from */
export const cgyjinfo = ['手工录入', '订货单号', '请购单号']

/** What purchases can be narrowed by, beside their supplier */
export function purchaseFilters(): Filter[] {
  const within = department('需求部门', 'xqbm')
  return [
    choice('采购依据', 'cgyj', cgyjinfo), text('关联单号', 'gldh'), within,
    choice('采购类型', 'nbcg', [{ title: '内部采购', id: 1 }, { title: '外部采购', id: 0 }]),
    employee('采购员', 'cgy', { within }), text('备注', 'bz'),
  ]
}

export const purchaseCard = ({ gysmc, gysbm, zje, cgyj, rkzt, lczt, xtdh, cgy, xqbm, nbcg, bz }: PurchaseRow): Card => ({
  title: gysmc, subtitle: gysbm, figure: `￥${formatJhNum(zje)}`, tags: [cgyj, rkzt], state: lczt, note: bz,
  details: [['系统单号', xtdh], ['采购员', cgy], ['需求部门', xqbm], ['采购类型', Number(nbcg) === 1 ? '内部采购' : '外部采购']],
})
