import { choice, customerFilters, dates, state, text } from '@/components/filters/declare'
import { billKinds } from '@/shared/bill-kinds'
import type { CustomerBlock } from '@/shared/parties'
import { BillList, customerCard, type BillRow } from '@/families/list/bill-list'

interface Report extends BillRow, CustomerBlock {
  /** 报备类型 */
  bblx: string
  /** 伙伴名称 and 报备人 */
  hbmc: string
  bbr: string
  bz: string
}

/** 业务报备单列表 */
export default class ReportList extends BillList<Report> {
  kind = billKinds.report
  hint = '搜索单号、客户、备注'
  tabs = [dates('kdrqFrom', 'kdrqTo'), state(), choice('类型', 'bblx', ['事前报备', '事中报备', '事后报备'])]
  filters = [...customerFilters(this.client, { handler: '报备人' }), text('备注', 'bz')]

  card(row: Report) {
    const { xtdh, xsbm, hbmc, bbr, bblx, bz: note } = row
    return customerCard(row, { tags: [bblx], note, details: [['系统单号', xtdh], ['销售部门', xsbm], ['伙伴名称', hbmc], ['报备人', bbr]] })
  }
}
