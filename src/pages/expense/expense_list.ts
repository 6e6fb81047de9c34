import { choice, customerFilters, dates, state, text } from '@/components/filters/declare'
import { billKinds } from '@/shared/bill-kinds'
import type { CustomerBlock } from '@/shared/parties'
import { azzfinfo, dhlcztinfo } from '@/shared/config/options'
import { BillList, customerCard, type BillRow } from '@/families/list/bill-list'

interface BusinessExpense extends BillRow, CustomerBlock {
  /** 伙伴名称 and 报备类型 */
  hbmc: string
  bblx: string
  /** 费用依据 */
  fyyj: string
  /** 应付总金额 and 支付状态 */
  yfzje: number
  zfzt: string
  bz: string
}

/** 业务费用单列表. The server makes these bills. */
export default class BusinessExpenses extends BillList<BusinessExpense> {
  kind = billKinds.expense
  hint = '搜索单号、客户、备注'
  tabs = [dates('kdrqFrom', 'kdrqTo', { control: 'wheels' }), state('lczt', dhlcztinfo), choice('支付', 'zfzt', azzfinfo)]
  filters = [...customerFilters(this.client, { handler: true }), text('备注', 'bz')]

  get mayAdd() { return false }

  card(row: BusinessExpense) {
    const { xtdh, xsbm, hbmc, bblx, yfzje: amount, fyyj, zfzt, bz: note } = row
    return customerCard(row, { amount, tags: [fyyj, zfzt], note, details: [['系统单号', xtdh], ['销售部门', xsbm], ['伙伴名称', hbmc], ['报备类型', bblx]] })
  }
}
