import { choice, customerFilters, dates, employee, state, text } from '@/components/filters/declare'
import { TreeFilter } from '@/components/filters/filter'
import { billKinds } from '@/core/bill-kinds'
import type { CustomerBlock } from '@/core/blocks'
import { ckztinfo, ddlxinfo, dhlcztinfo } from '@/core/config/options'
import { getttab } from '@/core/dates'
import { BillList, type BillRow } from '@/families/list/bill-list'
import type { Query } from '@/shell/page'

interface Order extends BillRow, CustomerBlock {
  /** 折后总金额 */
  zhzje: number
  /** 订单类型 */
  ddlx: string
  /** 出库状态 */
  ckzt: string
  /** 备注 */
  bz: string
}

/** 订货单列表 */
export default class OrderList extends BillList<Order> {
  kind = billKinds.dinhuo
  hint = '搜索单号、客户、备注'

  private days = dates('kdrqFrom', 'kdrqTo', { control: 'wheels' })
  private states = state('lczt', dhlcztinfo)
  private types = choice('订单类型', 'ddlx', ddlxinfo)
  private customer = customerFilters(this.client)
  tabs = [this.days, this.states, choice('出库', 'ckzt', ckztinfo)]
  filters = [
    this.types, ...this.customer,
    employee('驻店设计师', 'zdsjs', { kind: 'designers', within: this.customer.find((filter) => filter instanceof TreeFilter) }),
    text('备注', 'bz'),
  ]

  /** A count of the home tab opens what it has counted: the effective orders of one type in a period. */
  load(query: Query) {
    const { ddlx, date = '', date1 = '', timetab = '' } = query
    if (ddlx) {
      this.types.chosen = { title: ddlx }
      this.states.chosen = { title: dhlcztinfo[1]! }
    }
    const named = ddlx && /^[0-3]$/.test(timetab) ? getttab(Number(timetab)) : { optionid: -1, optionname: '' }
    if (date || date1) this.days.range = { ...named, startdate: date, enddate: date1 }
    return super.load(query)
  }

  card(row: Order) {
    const { khmc, zhzje, ddlx, ckzt, lczt, lxr, lxdh, shdz, xtdh, xsbm, ywy, dgy, bz } = row
    return {
      title: khmc, amount: zhzje, tags: [ddlx, ckzt], state: lczt, contact: [lxr, lxdh], address: shdz, note: bz,
      details: [['系统单号', xtdh], ['销售部门', xsbm], ['业务员', ywy], ['导购员', dgy]] as [string, unknown][],
    }
  }
}
