/*
 * Lists distribution orders with their filters and cards, and lets a distributor begin a new one.
 * The kept customer narrows each request to that distributor's orders; where none is kept, the
 * customer code is sent empty.
 */
import { choice, customerFilters, dates, text, without } from '@/components/filters/declare'
import { billKinds } from '@/shared/bill-kinds'
import { ckztinfo, fxaccept, fxlcztinfo, newddlxinfo } from '@/shared/config/options'
import { remindinfo } from '@/shared/config/texts'
import type { DistributionOrder } from '@/shared/kinds/fenxiao'
import { getfenxiaokhfo } from '@/core/distributor'
import { session } from '@/core/session'
import { BillList, customerCard } from '@/families/list/bill-list'
import { toast } from '@/shell/feedback'
import { beginOrder } from './begin-order'
import { seesPrices } from './money'

/** 分销订单列表: a distributor's own orders, or for the staff those of all */
export default class DistributionOrders extends BillList<DistributionOrder> {
  kind = billKinds.fenxiao
  hint = '搜索单号、客户、备注'

  /**
   * The test of this list picks the acceptance filter by its position, second here, and the state
   * filter as the first one below.
   */
  tabs = [dates('kdrqFrom', 'kdrqArrive', { control: 'wheels' }), choice('受理', 'slzt', fxaccept), choice('出库', 'ckzt', ckztinfo)]
  filters = [
    choice('流程状态', 'lczt', fxlcztinfo), choice('订单类型', 'ddlx', newddlxinfo),
    // Whose orders are listed isn't chosen here.
    ...without(customerFilters(this.client), '客户编码'), text('备注', 'bz'),
  ]

  body() { return { ...super.body(), khbm: getfenxiaokhfo()?.khbm ?? '' } }

  /** Distribution orders are accepted instead of committed. */
  get actions() { return super.actions.filter(({ danger }) => danger) }

  /**
   * The session decides, not the kept customer: staff get a message and stay on the list.
   */
  async add() {
    if (session()?.distributor) return this.act(beginOrder)
    toast(remindinfo.addfenxiao)
  }

  /**
   * slzt may be a number or text: 1 and '1' give the second label of fxaccept, while 0, '0' and a
   * missing value give the first. Without the right to see prices the amount is left undefined.
   */
  card(row: DistributionOrder) {
    const { zje, ddlx, slzt, ckzt, xtdh, zbdh, xsbm, ywy, bz } = row
    return customerCard(row, {
      amount: seesPrices() ? zje : undefined, tags: [ddlx, fxaccept[Number(slzt) ? 1 : 0], ckzt], note: bz,
      facts: [xtdh, xsbm, ywy], details: [['自编单号', zbdh]],
    })
  }
}
