import { customerFilters, dates, state, text } from '@/components/filters/declare'
import { billKinds } from '@/core/bill-kinds'
import type { CustomerBlock } from '@/core/blocks'
import { BillList, type BillRow } from '@/families/list/bill-list'

interface Receipt extends BillRow, CustomerBlock {
  /** 收款金额 */
  skje: number
  /** 摘要 */
  zy: string
}

/** 收款单列表 */
export default class ReceivablesList extends BillList<Receipt> {
  kind = billKinds.receivables
  hint = '搜索单号、客户、摘要'
  tabs = [dates('kdrqc', 'kdrqd'), state()]
  filters = [...customerFilters(this.client, { handler: true }), text('摘要', 'zy')]

  card(row: Receipt) {
    const { khmc, khbm, skje, lczt, lxr, lxdh, shdz, xtdh, xsbm, ywy, dgy, zy } = row
    return {
      title: khmc, amount: skje, subtitle: khbm, state: lczt, contact: [lxr, lxdh], address: shdz, note: zy,
      details: [['系统单号', xtdh], ['销售部门', xsbm], ['业务员', ywy], ['导购员', dgy]] as [string, unknown][],
    }
  }
}
