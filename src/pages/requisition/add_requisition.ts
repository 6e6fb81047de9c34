/*
 * Edits a purchase requisition. Its lines are entered by hand or taken from customer orders, and
 * the basis `qgyj` decides which page `openGoods` shows. A new requisition starts with the user's
 * own department and handler, while `fill` puts a saved one's values in their place.
 */
import { billKinds } from '@/shared/bill-kinds'
import { getNowDay } from '@/shared/dates'
import { blockOf } from '@/shared/header'
import { unchosen } from '@/shared/input'
import type { Requisition } from '@/shared/kinds/requisition'
import { newHandler, ownDepartment } from '@/core/session'
import { CancellableBill } from '@/families/bill/cancellable-bill'
import type { Values } from '@/families/editor/editor'
import { open } from '@/shell/stack'

/** 请购单: goods that a department asks to be bought */
export default class AddRequisition extends CancellableBill {
  kind = billKinds.requisition
  protected basisField = 'qgyj'

  order = blockOf<Requisition>()({
    requisitionId: '', lczt: '制订', xtdh: '', zbdh: '', kdrq: getNowDay(), qgyj: '手工录入', gldh: unchosen, bz: '',
    qgbm: ownDepartment().name, qgbmId: ownDepartment().id, qgr: newHandler().jsr,
  })

  /**
   * What the base class needs to cancel lines: the endpoint that checks first, and the page that
   * then opens. It is a getter so that `id` is read when it is used, not when the page is created.
   */
  protected get cancelling() {
    return {
      label: '取消请购明细', right: 'cancel', check: 'requisition_cancelverify' as const, body: { id: this.id }, page: '/pages/requisition/cancel_mx', query: { type: 3 },
    }
  }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    // Whoever completes a draft without a requester asks; the department stays as it was saved.
    const { qgbm = '', qgbmId = '', qgr } = record
    // Runs after `super.fill`, so these values stand. An empty department is shown as not chosen.
    // A missing requester becomes the current handler in a draft, but stays not chosen in a bill
    // that is past that state.
    Object.assign(this.order, { qgbm: qgbm || unchosen, qgbmId, qgr: qgr || (this.isDraft ? newHandler().jsr : unchosen) })
  }

  /** 关联单号: the lines of one order */
  chooseOrder() { return open('/pages/requisition/choose_dinhuo') }

  /**
   * Under the basis 订货单号 the goods are order lines; any other basis opens the usual goods page.
   */
  protected openGoods() { return this.order.qgyj === '订货单号' ? open('/pages/requisition/choose_dinhuo_mx', { enterindex: 2 }) : super.openGoods() }
}
