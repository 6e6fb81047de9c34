/*
 * Declares the list of expense claims: tabs, filters, the day of a row and its card. `day` and
 * `card` each take a row as it came from the server and turn it into what the list shows.
 */
import { dates, department, employee, state, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import { formatDate } from '@/shared/dates'
import type { Reimbursement } from '@/shared/kinds/reimburse'
import { BillList } from '@/families/list/bill-list'

/** 报销单列表 */
export default class Reimbursements extends BillList<Reimbursement> {
  kind = billKinds.reimburse
  hint = '搜索单号、报销人、部门、备注'
  tabs = [dates('startdate', 'enddate'), state(), department('部门', 'rzbm')]
  filters = [employee('经手人', 'jsr'), text('报销人', 'xm'), text('备注', 'bz')]

  day({ bxrq }: Reimbursement) { return formatDate(bxrq, 3) }

  /**
   * A claim may have no reporter, since the name can be cleared in the editor; the title then says
   * so instead of staying blank.
   */
  card({ xm, bxzje, zfzt, lczt, xtdh, zbdh, bxbm, fylb, bz }: Reimbursement): Card {
    return {
      title: xm || '未填报销人', subtitle: fylb, amount: bxzje, tags: [zfzt], state: lczt, note: bz,
      facts: [xtdh, bxbm], details: [['自编单号', zbdh]],
    }
  }
}
