/*
 * Sets up the search hint, tabs, filters and cards that lists of measurements share on top of
 * `BillList`; subclasses supply the rest.
 */
import { choice, customerFilters, dates, state, text, toggle } from '@/components/filters/declare'
import { clyj_info } from '@/shared/config/options'
import type { MeasurementHeader } from '@/shared/measurements'
import { BillList, customerCard } from '../list/bill-list'

/** 瓷砖, 地板 and 门业测量单列表 */
export abstract class MeasurementList extends BillList<MeasurementHeader> {
  hint = '搜索单号、客户、备注'
  tabs = [dates('kdstartdate', 'kdenddate'), state(), choice('依据', 'clyj', clyj_info)]
  /**
   * `client` is inherited, so it exists before this initialiser runs and hands it to the customer
   * filters.
   */
  filters = [...customerFilters(this.client, { measurer: true }), toggle('是否改单', 'sfgd', { values: [0, 1], none: '' }), text('备注', 'bz')]

  card(row: MeasurementHeader) { return customerCard(row, { amount: row.zhzje, tags: [row.clyj], note: row.bz }) }
}
