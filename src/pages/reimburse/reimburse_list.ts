import { dates, department, employee, state, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import { formatDate } from '@/shared/dates'
import { BillList, type BillRow } from '@/families/list/bill-list'

interface Reimbursement extends BillRow {
  zbdh: string
  /** 报销日期 */
  bxrq: string | number
  /** 报销人, 报销部门, 报销类别 and 报销金额 */
  xm: string
  bxbm: string
  fylb: string
  bxzje: number
  /** 支付状态 */
  zfzt: string
  bz: string
}

/** 报销单列表 */
export default class Reimbursements extends BillList<Reimbursement> {
  kind = billKinds.reimburse
  hint = '搜索单号、报销人、部门、备注'
  tabs = [dates('startdate', 'enddate'), state(), department('部门', 'rzbm')]
  filters = [employee('经手人', 'jsr'), text('报销人', 'xm'), text('备注', 'bz')]

  day({ bxrq }: Reimbursement) { return formatDate(bxrq, 3) as string }

  card({ xm, bxzje, zfzt, lczt, xtdh, zbdh, bxbm, fylb, bz }: Reimbursement): Card {
    return {
      title: xm || '未填报销人', subtitle: fylb, amount: bxzje, tags: [zfzt], state: lczt, note: bz,
      details: [['系统单号', xtdh], ['自编单号', zbdh], ['报销部门', bxbm]],
    }
  }
}
