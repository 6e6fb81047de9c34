import { choice, customerFilters, dates, state, text } from '@/components/filters/declare'
import { ckztinfo, ddlxinfo, dhlcztinfo } from '@/shared/config/options'
import { getttab } from '@/shared/dates'
import type { Order } from '@/shared/kinds/dinhuo'
import { BillList, customerCard } from '@/families/list/bill-list'
import type { Query } from '@/shell/page'

/** The orders of customers, with or without their costs */
export abstract class OrderList extends BillList<Order> {
  hint = '搜索单号、客户、备注'

  private days = dates('kdrqFrom', 'kdrqTo', { control: 'wheels' })
  private states = state('lczt', dhlcztinfo)
  private types = choice('订单类型', 'ddlx', ddlxinfo)
  tabs = [this.days, this.states, choice('出库', 'ckzt', ckztinfo)]
  filters = [this.types, ...customerFilters(this.client, { designer: true }), text('备注', 'bz')]

  /** A count of the home tab opens what it has counted: the effective orders of one type in a period. */
  load(query: Query) {
    const { ddlx, date = '', date1 = '', timetab = '' } = query
    if (ddlx) {
      this.types.chosen = { title: ddlx }
      this.states.chosen = { title: dhlcztinfo[1] }
    }
    const named = ddlx && /^[0-3]$/.test(timetab) ? getttab(Number(timetab)) : { optionid: -1, optionname: '' }
    if (date || date1) this.days.range = { ...named, startdate: date, enddate: date1 }
    return super.load(query)
  }

  card(row: Order) {
    const { zhzje, ddlx, ckzt, bz } = row
    return customerCard(row, { subtitle: '', amount: zhzje, tags: [ddlx, ckzt], note: bz })
  }
}
