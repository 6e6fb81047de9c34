import { choice, dates, employee, state, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import { formatQuantity } from '@/shared/numbers'
import { BillList, type BillRow } from '@/families/list/bill-list'
import type { Query } from '@/shell/page'

interface TransferRow extends BillRow {
  /** 调出仓库 and 调入仓库 */
  dcck: string
  drck: string
  /** 总数量 */
  zsl: number
  /** 调拨依据 */
  dbyj: string
  /** 结算状态 */
  jszt: string
  zbdh: string
  /** 关联单号 */
  gldh: string
  /** 加工单位 */
  jgdw: string
  bz: string
}

/** 调拨单列表, or the same bills as 成本调拨单 */
export default class Transfers extends BillList<TransferRow> {
  kind = billKinds.allotment
  hint = '搜索单号、客户'
  tabs = [dates('kdstartdate', 'kdenddate'), state()]
  filters = [
    employee('经手人', 'qgr', { role: '采购员' }), choice('调拨依据', 'dbyj', ['手工录入', '订货单号']), text('关联单号', 'gldh'), text('备注', 'bz'),
  ]

  load(query: Query) {
    if (query.name === billKinds.allotmentCost.name) this.kind = billKinds.allotmentCost
    return super.load(query)
  }

  card({ dcck, drck, zsl, dbyj, jszt, lczt, xtdh, zbdh, gldh, jgdw, bz }: TransferRow): Card {
    return {
      title: `${dcck || '—'} → ${drck || '—'}`, figure: formatQuantity(zsl), tags: [dbyj, jszt], state: lczt, note: bz,
      details: [['系统单号', xtdh], ['自编单号', zbdh], ['关联单号', gldh], ['加工单位', jgdw]],
    }
  }
}
