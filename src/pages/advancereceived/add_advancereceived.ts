import { billKinds } from '@/shared/bill-kinds'
import { newCustomer } from '@/core/blocks'
import { skyjinfoxz } from '@/shared/config/options'
import maps from '@/shared/field-maps/advancereceived'
import { isEmpty } from '@/shared/field-maps'
import { blockOf } from '@/shared/header'
import type { AdvanceReceipt } from '@/shared/kinds/advancereceived'
import { newMoneyHeader } from '@/shared/money'
import { PerformanceSplit } from '@/families/bill/performance'
import { recipientOf } from '@/families/bill/sms'
import { MoneyBill } from '@/families/money/money-bill'
import { open } from '@/shell/stack'

/** 预收款单: what a customer pays before the delivery, by itself or for an order */
export default class AddAdvance extends MoneyBill {
  kind = billKinds.advancereceived
  maps = maps
  money: [string, string] = ['ysje', '预收']

  order = blockOf<AdvanceReceipt>()({ paymentId: '', ...newMoneyHeader(), skyj: '手工录入', gydh: '', dhje: '', ysye: '', hkye: '' })
  protected noSource = { gydh: '', dhje: '', ysye: '', hkye: '' }
  client = newCustomer()
  skyj_info = skyjinfoxz
  performance = new PerformanceSplit(this, '预收款单', () => this.account.total)

  /** Whether the money is for an order */
  get isForOrder() { return this.order.skyj !== '手工录入' }
  get due(): [string, number | string] | undefined { return this.isForOrder && !isEmpty(this.order.hkye) ? ['货款余额', this.order.hkye] : undefined }

  /** Chooses the order, which brings its customer and what is left to pay. */
  glddclick() { return open('/pages/delivery/choose_dinhuo', { ordertype: 7 }) }

  showMsg() { this.sms.showMsg(recipientOf(this.client)) }
}
