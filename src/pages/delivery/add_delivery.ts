/*
 * Runs the page of a delivery bill on top of `Delivery` and adds the advances that pay for it.
 * `fill` hands the loaded rows to `verifys`, whose `summoney` lowers what is still due, while
 * chooser, offer and `AdvanceUses` share the one row object `verifyys` as form. After saving, the
 * payment and transport states of the order decide which follow-up bills are still offered.
 */
import { billKinds } from '@/shared/bill-kinds'
import { remindinfo } from '@/shared/config/texts'
import type { LoadedBill } from '@/shared/endpoints/bills'
import { clean, numberOf } from '@/shared/numbers'
import { post } from '@/core/request'
import { Delivery, serviceBill } from '@/families/deliveries/delivery'
import type { Values } from '@/families/editor/editor'
import { AdvanceOffer } from '@/families/money/advance-offer'
import { usedByDelivery } from '@/families/money/used-advances'
import { isInFront, open } from '@/shell/stack'
import { AdvanceUses, newUse } from './advances'

const { receivables, dispatch } = billKinds

/** 出库单 */
export default class AddDelivery extends Delivery {
  kind = billKinds.delivery
  repricedAs = 2 as const
  targets = [
    { name: receivables.name, endpoint: 'delivery_generateReceivables' as const, id: receivables.id, page: receivables.editor, body: { deliverytype: 1 } },
    serviceBill(1),
    { name: dispatch.name, endpoint: 'delivery_generateDispatch' as const, id: dispatch.id, page: dispatch.editor, body: { deliverytype: 1 } },
  ]

  // The chooser of advances writes into the row that is being edited.
  verifyys = newUse()
  /**
   * Fields are initialised from top to bottom: `verifyys` must stand above this line, and this
   * line above `offer`.
   */
  verifys = new AdvanceUses(this, this.verifyys)
  offer = new AdvanceOffer(this, this.verifys, {
    name: '预收款', list: (khbm) => post('advancereceived_chooseysd', { khbm, lczt: '生效', offset: 0, limit: 100 }), rowOf: usedByDelivery,
  })

  /** 欠款: what is left to pay */
  get due() { return this.isDraft ? clean(numberOf(this.orderdetail.totals.shopsum) - this.verifys.summoney) : numberOf(this.order.hkye) }

  /**
   * A draft with a total of 1000 and a `summoney` of 300 lacks 700. Outside a draft it is 0, even
   * where `due` still shows the server's `hkye`.
   */
  get lacking() { return this.isDraft && this.maySave ? this.due : 0 }

  show() {
    super.show()
    // The chooser may have left more in the open form than is still to pay; `limit` lowers the
    // amount and never raises it.
    if (this.verifys.shown) this.verifys.limit()
  }

  protected fill(record: Values, data: Partial<LoadedBill<'delivery'>>) {
    super.fill(record, data)
    this.verifys.fill(data.verifyys)
  }

  protected openGoods() { return this.order.ckyj === '补货出库' ? open('/pages/dinhuo/stock_out', { type: 2 }) : super.openGoods() }

  xzyskdEvent() {
    const { khbm, shdz } = this.client
    return open('/pages/dinhuo/choose_advancereceived', { type: 2, khbm, shdz })
  }

  /** The list of what is missing follows the refusal. */
  protected async refused(title: string, error: string) {
    await super.refused(title, error)
    // Asked only after the wait above, since the user may have moved on to another page by then.
    if (error === remindinfo.deliveryshort && isInFront(this)) open('/pages/chstatement/out_stock_bills', { type: 2, id: this.id })
  }

  /** What is paid needs no receipt, and what is on its way no trip. */
  protected get offeredTargets() {
    const { skzt, pczt } = this.order
    // A condition that fails leaves `false` in the array, which equals no name and so removes
    // nothing.
    const needless = [skzt === '全部收款' && receivables.name, pczt === '全部派车' && dispatch.name]
    return super.offeredTargets.filter(({ name }) => !needless.includes(name))
  }
  /**
   * Undefined once the bill is fully paid, because the target is then filtered out.
   */
  protected get nextStep() { return this.offeredTargets.find(({ name }) => name === receivables.name) }
}
