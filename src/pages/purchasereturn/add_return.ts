import { newSupplier } from '@/core/blocks'
import { billKinds, billRight } from '@/shared/bill-kinds'
import { getNowDay } from '@/shared/dates'
import type { PurchaseLine } from '@/shared/goods-line'
import { blockOf } from '@/shared/header'
import type { PurchaseReturn } from '@/shared/kinds/purchasereturn'
import { jurisdiction } from '@/core/session'
import type { FollowUp } from '@/families/bill/generate'
import { GoodsBill } from '@/families/bill/goods-bill'
import type { Query } from '@/shell/page'

/** 采购退货单: goods that go back to their supplier; with `type` 1 as 数量采购退货单, without money */
export default class AddPurchaseReturn extends GoodsBill<PurchaseLine> {
  kind = billKinds.purchasereturn

  order = blockOf<PurchaseReturn>()({ returnId: '', lczt: '制订', xtdh: '', zbdh: '', kdrq: getNowDay(), tkzt: '未退款', bz: '' })
  client = newSupplier()
  targets: FollowUp[] = [{ name: '付款单', endpoint: 'purchase_return_generatePayment', id: 'paymentId', page: '/pages/payment/add_payment', by: 'id' }]

  /** What is paid back altogether can't be paid back again. */
  protected get offeredTargets() {
    return this.showsMoney && this.order.tkzt !== '全部退款' && jurisdiction('upms:purchasereturn:create:create_other') ? super.offeredTargets : []
  }

  load(query: Query) {
    if (query.type === '1' || !jurisdiction(billRight(this.kind, 'read'))) this.kind = billKinds.purchasereturnNumber
    return super.load(query)
  }

  /** Only its lines say which of the two the bill is. */
  protected lineItems() { return super.lineItems().map((line) => ({ ...line, ordertype: this.ordertype })) }
}
