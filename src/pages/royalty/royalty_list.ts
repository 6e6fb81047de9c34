/*
 * Shows each commission plan as a card with its name, state and period, and the departments and
 * posts it applies to beneath; loading and searching are inherited from `BillList`.
 */
import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import { formatDate } from '@/shared/dates'
import type { CommissionPlan } from '@/shared/kinds/royalty'
import { BillList } from '@/families/list/bill-list'

/** 提成方案列表 */
export default class RoyaltyList extends BillList<CommissionPlan> {
  kind = billKinds.royalty
  hint = '搜索方案、部门、岗位'

  day() { return '' }

  card(row: CommissionPlan): Card {
    return {
      title: row.tcfa, state: row.lczt, note: row.bz, subtitle: `${formatDate(row.zxrqc, 3)} 至 ${formatDate(row.zxrqd, 3)}`,
      details: [['部门', row.zxbm], ['岗位', row.zxgw]],
    }
  }
}
