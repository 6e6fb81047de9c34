import { computed, unref } from 'vue'
import { billKinds } from '@/shared/bill-kinds'
import { isEmpty } from '@/shared/field-maps'
import { trim } from '@/shared/input'
import { clean, rounded, shareOf, sumOf } from '@/shared/numbers'
import { jurisdiction } from '@/core/session'
import { followUps, SalesOrder } from '@/families/bill/sales-order'

/** 成本订货单: an order that also says what its goods cost, and what will be left of it */
export default class AddCostOrder extends SalesOrder {
  kind = billKinds.costdinhuo
  cancelType = 2 as const
  targets = [followUps.purchase, followUps.payment, followUps.allotment, followUps.delivery]

  /** Who may not see the standard prices enters those of the lines. */
  protected get isPricedByList() { return super.isPricedByList && jurisdiction('upms:standardprice:read') }

  private costs = computed(() => {
    const { list } = this.orderdetail
    // What was cancelled isn't bought either.
    const cancelled = sumOf(list, ({ cbje, qxsl, goods_num }) => shareOf(cbje, qxsl, goods_num))
    return { cbzje: clean(sumOf(list, ({ cbje }) => cbje) - cancelled), qtzfy: sumOf(list, ({ qtfy }) => qtfy) }
  })

  /** 成本合计 */
  get cbzje() { return unref(this.costs).cbzje }
  /** 其他费用合计 */
  get qtzfy() { return unref(this.costs).qtzfy }
  /** 预期利润 */
  get yqlr() { return clean(this.yszje - this.cbzje - this.qtzfy) }
  /** 利润率 in percent of the cost; there is none without a cost. */
  get lrl() { return this.cbzje ? rounded(this.yqlr / this.cbzje * 100, 0) : undefined }

  /** An order without a whole-order amount doesn't mention it. */
  protected master() {
    const { zdss, ...master } = super.master()
    return isEmpty(zdss) ? master : { ...master, zdss: trim(zdss) }
  }
}
