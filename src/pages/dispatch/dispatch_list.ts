/*
 * Sets up the bill list for trips: which tabs and filters narrow it, and how a trip is drawn as a
 * card. The filters for paid parties share the `order` object with their chooser, so a choice made
 * there is what the filters see.
 */
import { choice, dates, employee, state, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import { formatDate } from '@/shared/dates'
import { unchosen } from '@/shared/input'
import type { Trip } from '@/shared/kinds/dispatch'
import { chooseTripParty } from '@/families/choosers/counterparts'
import { feeFilters } from '@/families/fees/fees'
import { BillList } from '@/families/list/bill-list'

/** 派车送货单列表 */
export default class Trips extends BillList<Trip> {
  kind = billKinds.dispatch
  hint = '搜索单号、司机'
  /** Who was paid for 运输, 搬运 and 其他; their chooser writes here. */
  order = { ysbm: unchosen, bybm: unchosen, qtbm: unchosen }
  tabs = [dates('kdstartdate', 'kdenddate'), state()]
  /**
   * Field initialisers run from top to bottom, and `feeFilters` takes `this.order` here, so
   * `order` must stay declared above.
   */
  filters = [
    choice('派车依据', 'pcyj', ['依据出库', '依据退货', '依据调拨']), employee('经手人', 'jsr'),
    ...feeFilters(this.order, chooseTripParty), text('车牌号', 'cph'), text('备注', 'bz'),
  ]

  /**
   * A trip without a driver's name still gets a title.
   */
  card({ sjxm, sjdh, cph, pcyj, lczt, xtdh, zbdh, yyrq, jsr, bz }: Trip): Card {
    return {
      title: sjxm || '未安排司机', figure: cph, tags: [pcyj], state: lczt, contact: [sjdh], note: bz,
      facts: [xtdh, jsr], details: [['自编单号', zbdh], ['预约日期', formatDate(yyrq, 3)]],
    }
  }
}
