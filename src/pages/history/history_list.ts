import { choice, customerFilters, dates, dictionary, state, text } from '@/components/filters/declare'
import { billKinds } from '@/core/bill-kinds'
import type { CustomerBlock } from '@/core/blocks'
import { BillList, type BillRow } from '@/families/list/bill-list'

interface HistoricalBill extends BillRow, CustomerBlock {
  /** 备注 */
  bz: string
}

/** 历史单据列表 */
export default class HistoryList extends BillList<HistoricalBill> {
  kind = billKinds.history
  hint = '搜索单号、客户、摘要'
  tabs = [dates('kdrqc', 'kdrqd'), choice('渠道', 'xsqd', dictionary('销售渠道')), state()]
  filters = [...customerFilters(this.client, { handler: true }).filter(({ label }) => label !== '销售渠道'), text('备注', 'bz')]

  card(row: HistoricalBill) {
    const { khmc, khbm, lczt, lxr, lxdh, shdz, xtdh, xsbm, ywy, dgy, bz } = row
    return {
      title: khmc, subtitle: khbm, state: lczt, contact: [lxr, lxdh], address: shdz, note: bz,
      details: [['系统单号', xtdh], ['销售部门', xsbm], ['业务员', ywy], ['导购员', dgy]] as [string, unknown][],
    }
  }
}
