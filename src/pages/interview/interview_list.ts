/*
 * Lists visits under tabs for day, progress and rating, with further filters behind them, and
 * shows a row as a customer card. The ids of the rating filter are indexes into the same
 * ratingTexts that the card reads its figure from, so a rating bears one name in both.
 */
import { choice, customerFilters, dates, parameter, state } from '@/components/filters/declare'
import { billKinds } from '@/shared/bill-kinds'
import type { Interview } from '@/shared/kinds/interview'
import { BillList, customerCard } from '@/families/list/bill-list'
import { ratingTexts } from '@/families/ratings/ratings'
import type { Query } from '@/shell/page'

/** 满意度, the best first */
const ratings = [2, 1, 0].map((id) => ({ id, title: ratingTexts[id] }))

/** 回访单列表 */
export default class InterviewList extends BillList<Interview> {
  kind = billKinds.interview
  hint = '搜索单号、客户、备注'
  tabs = [dates('kdstartdate', 'kdenddate'), parameter('回访进度', 'hfjd', '回访进度'), choice('满意度', 'ztpj', ratings)]
  filters = [
    state(), dates('hfstartdate', 'hfenddate', { label: '回访时间' }), dates('cxhfstartdate', 'cxhfenddate', { label: '下次回访' }),
    dates('jdgxstartdate', 'jdgxenddate', { label: '进度更新' }), ...customerFilters(this.client),
  ]

  /** The visits of one customer, where the address names them */
  load({ khbm, ...query }: Query) {
    // Set before super.load, because the customer filters were built on this very object.
    if (khbm) this.client.khbm = khbm
    return super.load(query)
  }

  card(row: Interview) { return customerCard(row, { figure: ratingTexts[row.ztpj], note: row.bz }) }
}
