import { billKinds, isOfKind } from '@/shared/bill-kinds'
import type { FollowUp } from '@/families/bill/generate'
import { StorageBill } from '@/families/storage/storage-bill'

/** 入库单: what a supplier has delivered, and what it cost to bring it here */
export default class AddStorage extends StorageBill {
  kind = billKinds.entrybank
  targets: FollowUp[] = [
    { name: '付款单', endpoint: 'entrepot_generatePayment', by: 'id', id: 'paymentId', page: '/pages/payment/add_payment' },
    { name: '报废单', endpoint: 'entrepot_generateScrap', by: 'id', id: 'scrapId', page: '/pages/scrap/add_scrap' },
  ]

  /** What is paid needs no payment. */
  protected get offeredTargets() { return super.offeredTargets.filter(({ name }) => this.bills.fkzt !== '全部付款' || !isOfKind(name, 'payment')) }
  /** Little comes in broken. */
  protected get nextStep() { return this.offeredTargets.find(({ name }) => isOfKind(name, 'payment')) }
}
