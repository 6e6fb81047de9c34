/*
 * Narrows the trip picker to a single kind of bill, which the `type` of the address selects
 * together with the page title.
 */
import ChooserView from '@/families/chooser/ChooserView.vue'
import type { Query } from '@/shell/page'
import { TripPicker } from './trip-picker'

const names: Record<string, string | undefined> = { 1: '出库单', 2: '销售退货单', 3: '调拨单' }

/** 选择出库单, 选择销售退货单 or 选择调拨单, by the `type` of the address */
export default class ChooseTripBills extends TripPicker {
  static view = ChooserView
  hint = '搜索单号、客户、备注'
  required = ''

  load(query: Query) {
    super.load(query)
    // An unlisted type leaves the caption empty, so the title is just 选择.
    const caption = names[this.type] ?? ''
    this.name = `选择${caption}`
    this.kinds = [{ type: this.type, caption, right: 'upms:dispatchForm:read' }]
  }
}
