/*
 * Declares the list of business reports with its tabs, filters and customer card.
 */
import { choice, customerFilters, dates, state, text } from '@/components/filters/declare'
import { billKinds } from '@/shared/bill-kinds'
import type { BusinessReport } from '@/shared/kinds/report'
import { BillList, customerCard } from '@/families/list/bill-list'

/** 业务报备单列表 */
export default class ReportList extends BillList<BusinessReport> {
  kind = billKinds.report
  hint = '搜索单号、客户、备注'
  /**
   * The three kinds are the same words as `reportKinds` in the editor; a kind renamed in one place
   * must be renamed in the other.
   */
  tabs = [dates('kdrqFrom', 'kdrqTo'), state(), choice('类型', 'bblx', ['事前报备', '事中报备', '事后报备'])]
  filters = [...customerFilters(this.client, { handler: '报备人' }), text('备注', 'bz')]

  card(row: BusinessReport) {
    const { xtdh, xsbm, hbmc, bbr, bblx, bz: note } = row
    return customerCard(row, { tags: [bblx], note, facts: [xtdh, xsbm], details: [['伙伴名称', hbmc], ['报备人', bbr]] })
  }
}
