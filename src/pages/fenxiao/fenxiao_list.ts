import { choice, customerFilters, dates, text, without } from '@/components/filters/declare'
import { billKinds } from '@/shared/bill-kinds'
import type { CustomerBlock } from '@/shared/parties'
import { ckztinfo, fxaccept, fxlcztinfo, newddlxinfo } from '@/shared/config/options'
import { remindinfo } from '@/shared/config/texts'
import { getfenxiaokhfo } from '@/core/distributor'
import { session } from '@/core/session'
import { BillList, customerCard, type BillRow } from '@/families/list/bill-list'
import { toast } from '@/shell/feedback'
import { beginOrder } from './begin-order'
import { seesPrices } from './money'

interface DistributionOrder extends BillRow, CustomerBlock {
  /** 总金额 */
  zje: number
  /** 订单类型 */
  ddlx: string
  /** 受理: 0 not yet */
  slzt: number | string
  /** 出库状态 */
  ckzt: string
  /** 自编单号 */
  zbdh: string
  /** 备注 */
  bz: string
}

/** 分销订单列表: a distributor's own orders, or for the staff those of all */
export default class DistributionOrders extends BillList<DistributionOrder> {
  kind = billKinds.fenxiao
  hint = '搜索单号、客户、备注'

  tabs = [dates('kdrqFrom', 'kdrqArrive', { control: 'wheels' }), choice('受理', 'slzt', fxaccept), choice('出库', 'ckzt', ckztinfo)]
  filters = [
    choice('流程状态', 'lczt', fxlcztinfo), choice('订单类型', 'ddlx', newddlxinfo.map(({ name }) => name)),
    // Whose orders are listed isn't chosen here.
    ...without(customerFilters(this.client), '客户编码'), text('备注', 'bz'),
  ]

  body() { return { ...super.body(), khbm: getfenxiaokhfo()?.khbm ?? '' } }

  /** Distribution orders are accepted instead of committed. */
  get actions() { return super.actions.filter(({ danger }) => danger) }

  async add() {
    if (session()?.distributor) return this.act(beginOrder)
    toast(remindinfo.addfenxiao)
  }

  card(row: DistributionOrder) {
    const { zje, ddlx, slzt, ckzt, xtdh, zbdh, xsbm, ywy, bz } = row
    return customerCard(row, {
      amount: seesPrices() ? zje : undefined, tags: [ddlx, fxaccept[Number(slzt) ? 1 : 0]!, ckzt], note: bz,
      details: [['系统单号', xtdh], ['自编单号', zbdh], ['销售部门', xsbm], ['业务员', ywy]],
    })
  }
}
