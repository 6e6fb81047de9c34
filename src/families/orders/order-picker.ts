/*
 * Lets a user choose among effective orders and copies the customer's fields out of an order. What
 * the opener passes in its query narrows the list through the filters, which the user still sees
 * and can change.
 */
import { choice, customerFilters, dates, text } from '@/components/filters/declare'
import { ckztinfo, ddlxinfo } from '@/shared/config/options'
import { sent } from '@/shared/input'
import type { Order } from '@/shared/kinds/dinhuo'
import type { Query } from '@/shell/page'
import { customerCard } from '../list/bill-list'
import { SourceBills } from '../source-lines/source-bills'

/** The customer of an order, whoever handles it; what the order doesn't say is empty. */
export const customerOf = ({
  khId, khbm, khmc, lxr, lxdh, ssxq, ssxqId, shdz, xsqd, khdj, xsbm, xsbmId, ywy, ywyId, ywygh, dgy, dgyId, dgygh, zdsjs, sjsgh, fhdd,
}: Order) => ({
  khId, khbm, khmc, lxr, lxdh, ssxq, ssxqId, shdz, xsqd, khdj, xsbm, xsbmId, ywy, ywyId, ywygh, dgy, dgyId, dgygh, zdsjs, sjsgh, fhdd,
})

/** 选择订货单: effective orders, of the customer and the address that the opener names */
export abstract class OrderPicker extends SourceBills<Order> {
  name = '选择订货单'
  hint = '搜索单号、客户名称、客户编码、联系人、联系电话、所属小区'
  protected address = text('送货地址', 'shdz')
  tabs = [dates('kdrqFrom', 'kdrqTo', { control: 'wheels' }), choice('出库', 'ckzt', ckztinfo)]
  filters = [
    choice('订单类型', 'ddlx', ddlxinfo),
    ...customerFilters(this.client, { designer: true }).map((filter) => filter.label === '送货地址' ? this.address : filter),
    text('备注', 'bz'),
  ]

  /**
   * The base class loads first, so the opener's values come last and stand. Each is set only if it
   * was sent; otherwise that filter keeps what it has.
   */
  load(query: Query) {
    super.load(query)
    if (sent(query.khbm)) this.client.khbm = query.khbm
    if (sent(query.shdz)) this.address.value = query.shdz
  }

  /**
   * The state comes after the spread, so it wins over one that the base class may put into the
   * body.
   */
  body() { return { ...super.body(), lczt: '生效' } }

  idOf({ orderId }: Order) { return orderId }
  card(row: Order) { return customerCard(row, { subtitle: '', amount: row.zhzje, tags: [row.ddlx, row.ckzt] }) }
}
