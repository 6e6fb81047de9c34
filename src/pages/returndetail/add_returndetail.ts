/*
 * Defines the sales return with its two follow-up bills, a receipt for the refund and a delivery
 * trip, and stops offering one that has nothing left to do.
 */
import { billKinds } from '@/shared/bill-kinds'
import type { FollowUp } from '@/families/bill/generate'
import { SalesReturn } from '@/families/returns/sales-return'

const { receivables, dispatch } = billKinds

/** 销售退货单 */
export default class AddReturn extends SalesReturn {
  kind = billKinds.returndetail
  targets: FollowUp[] = [
    { name: receivables.name, endpoint: 'returndetail_generateReceivables', id: receivables.id, page: receivables.editor, by: 'id', body: { deliverytype: 1 } },
    { name: dispatch.name, endpoint: 'returndetail_generateDispatch', id: dispatch.id, page: dispatch.editor, by: 'id' },
  ]

  /** What is paid back needs no receipt, and what is on its way no trip. */
  protected get offeredTargets() {
    const { tkzt, pczt } = this.order
    // An entry is either a name to hide or `false`, which matches no name. A fully refunded return
    // without a trip loses the receipt and keeps the dispatch.
    const needless = [tkzt === '全部退款' && receivables.name, pczt === '全部派车' && dispatch.name]
    return super.offeredTargets.filter(({ name }) => !needless.includes(name))
  }
  /**
   * Undefined once the refund is complete, as the receipt is then no longer offered.
   */
  protected get nextStep() { return this.offeredTargets.find(({ name }) => name === receivables.name) }
}
