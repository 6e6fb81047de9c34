import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import { formatDate } from '@/shared/dates'
import { BillList, type BillRow } from '@/families/list/bill-list'

interface Plan extends BillRow {
  /** 提成方案 */
  tcfa: string
  /** 执行日期从, 执行日期到 */
  zxrqc: string
  zxrqd: string
  /** 执行部门 */
  zxbm: string
  /** 执行岗位 */
  zxgw: string
  /** 备注 */
  bz: string
}

/** 提成方案列表 */
export default class RoyaltyList extends BillList<Plan> {
  kind = billKinds.royalty
  hint = '搜索方案、部门、岗位'

  day() { return '' }

  card(row: Plan): Card {
    return {
      title: row.tcfa, state: row.lczt, note: row.bz, subtitle: `${formatDate(row.zxrqc, 3)} 至 ${formatDate(row.zxrqd, 3)}`,
      details: [['部门', row.zxbm], ['岗位', row.zxgw]],
    }
  }
}
