import { billKinds, isOfKind } from '@/shared/bill-kinds'
import { getNowDay } from '@/shared/dates'
import type { PurchaseLine } from '@/shared/goods-line'
import { blockOf } from '@/shared/header'
import { sent, unchosen } from '@/shared/input'
import type { Purchase } from '@/shared/kinds/purchase'
import { newHandler } from '@/core/session'
import { verifyinfo } from '@/core/validator'
import { CancellableBill } from '@/families/bill/cancellable-bill'
import type { FollowUp } from '@/families/bill/generate'
import type { Values } from '@/families/editor/editor'
import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'

/** Where the lines of a purchase with a basis come from */
const sources: Record<string, string> = { 订货单号: '/pages/purchase/choose_dinhuo', 请购单号: '/pages/purchase/choose_requisition' }

/** 采购单: goods that are ordered from one supplier */
export default class AddPurchase extends CancellableBill<PurchaseLine> {
  kind = billKinds.purchase
  protected basisField = 'cgyj'

  purchase = blockOf<Purchase>()({
    purchaseId: '', lczt: '制订', xtdh: '', zbdh: '', rkzt: '未入库', kdrq: getNowDay(), cgyj: '手工录入', gldh: unchosen, bz: '',
  })
  client = blockOf<Purchase>()({ gysbm: unchosen, gysmc: '', xqbm: unchosen, cgy: newHandler().jsr, nbcg: 0 })

  targets: FollowUp[] = [
    { name: '入库单', endpoint: 'purchase_generateStorage', id: 'storageId', page: '/pages/entrybank/add_entrybank', rereads: true },
    { name: '预付款单', endpoint: 'purchase_generatePrepayment', id: 'prepaymentId', page: '/pages/prepayment/add_prepayment', rereads: true },
    { name: '订货单', endpoint: 'purchase_generateOrder', id: 'orderId', page: '/pages/dinhuo/add_order', rereads: true },
  ]

  /** Nothing is left to come in, or to be cancelled. */
  private get isDone() { return ['全部入库', '全部取消'].includes(this.purchase.rkzt) }
  /** Of what was cancelled as a whole nothing is made. */
  protected get isSource() { return super.isSource && this.purchase.rkzt !== '全部取消' }

  protected get cancelling() {
    return this.isDone ? undefined : {
      label: '取消采购明细', right: 'cancel', check: 'purchase_cancelverify' as const, body: { purchaseId: this.id }, page: '/pages/purchase/cancel_purchase_mx', query: { type: 3 },
    }
  }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    // Whoever completes a draft without a buyer buys.
    this.client.cgy = String(record.cgy || (this.isDraft ? newHandler().jsr : unchosen))
  }

  protected check() {
    return verifyinfo({ required: this.purchase.cgyj === '订货单号' ? 'gldh 关联单号' : '' }, { ...this.purchase, ...this.client }) && super.check()
  }

  private fromSupplier(page: string) {
    const { gysbm } = this.client
    return sent(gysbm) ? open(page, { ordertype: this.ordertype, gysbm }) : toast('请先选择供应商编码！')
  }

  /** 关联单号: the lines of an order or a requisition */
  chooseSource() { return this.fromSupplier(sources[this.purchase.cgyj]) }
  /** 智能采购: what is running out */
  suggest() { return this.fromSupplier('/pages/purchase/smart_purchase') }

  showMsg() { return this.sms.toSupplier(this.purchase.xtdh) }

  protected get offeredTargets() { return super.offeredTargets.filter(({ name }) => !this.isDone || !isOfKind(name, 'entrybank')) }
  protected get nextStep() { return this.offeredTargets.find(({ name }) => isOfKind(name, 'entrybank')) }
}
