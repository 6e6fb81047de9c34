/*
 * Lists transfers of goods between warehouses, under one of two bill kinds that share their
 * filters and cards. The base class gets the rows, and `card` lays out each of them.
 */
import { choice, dates, employee, state, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import type { Transfer } from '@/shared/kinds/allotment'
import { formatQuantity } from '@/shared/numbers'
import { BillList } from '@/families/list/bill-list'
import type { Query } from '@/shell/page'

/** 调拨单列表, or the same bills as 成本调拨单 */
export default class Transfers extends BillList<Transfer> {
  kind = billKinds.allotment
  hint = '搜索单号、客户'
  tabs = [dates('kdstartdate', 'kdenddate'), state()]
  filters = [
    employee('经手人', 'qgr', { role: '采购员' }), choice('调拨依据', 'dbyj', ['手工录入', '订货单号']), text('关联单号', 'gldh'), text('备注', 'bz'),
  ]

  /**
   * The kind has to change before `super.load` runs, which would otherwise start out with the
   * plain transfers. Another name, or none, leaves `kind` as declared.
   */
  load(query: Query) {
    if (query.name === billKinds.allotmentCost.name) this.kind = billKinds.allotmentCost
    return super.load(query)
  }

  card({ dcck, drck, zsl, dbyj, jszt, lczt, xtdh, zbdh, gldh, jgdw, bz }: Transfer): Card {
    return {
      title: `${dcck || '—'} → ${drck || '—'}`, figure: formatQuantity(zsl), tags: [dbyj, jszt], state: lczt, note: bz,
      facts: [xtdh], details: [['自编单号', zbdh], ['关联单号', gldh], ['加工单位', jgdw]],
    }
  }
}
