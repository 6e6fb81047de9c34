/*
 * Declares the filters for purchases and lays a purchase out as a card.
 */
import { choice, department, employee, text } from '@/components/filters/declare'
import type { Filter } from '@/components/filters/filter'
import { cancelledOf, type Card } from '@/components/list/card'
import type { Purchase } from '@/shared/kinds/purchase'
import { formatJhNum } from '@/shared/numbers'

/** 采购依据: where the lines of a purchase come from */
export const cgyjinfo = ['手工录入', '订货单号', '请购单号']

/** What purchases can be narrowed by, beside their supplier */
export function purchaseFilters(): Filter[] {
  // Kept in a constant because the department filter stands in the list itself and the 采购员 filter
  // also refers to that same object.
  const within = department('需求部门', 'xqbm')
  return [
    choice('采购依据', 'cgyj', cgyjinfo), text('关联单号', 'gldh'), within,
    choice('采购类型', 'nbcg', [{ title: '内部采购', id: 1 }, { title: '外部采购', id: 0 }]),
    employee('采购员', 'cgy', { within }), text('备注', 'bz'),
  ]
}

/**
 * `nbcg` goes through `Number`, so 1 and '1' both read 内部采购; anything else, a missing value
 * included, reads 外部采购.
 */
export const purchaseCard = ({ gysmc, gysbm, zje, cgyj, rkzt, lczt, xtdh, cgy, xqbm, nbcg, bz, qxje }: Purchase): Card => ({
  title: gysmc, subtitle: gysbm, figure: `￥${formatJhNum(zje)}`, tags: [cgyj, rkzt], state: lczt, note: bz,
  facts: [xtdh, cgy, xqbm, Number(nbcg) === 1 ? '内部采购' : '外部采购'], details: cancelledOf({ qxje }, formatJhNum),
})
