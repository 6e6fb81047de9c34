/*
 * Configures a bill that pays one supplier through two tables: `verifys` holds the payables being
 * settled, `prepaids` the prepayments used up for them. Each table works on a draft row,
 * `verifyys` or `prepaid`, which a chooser fills before it is stored. The settings name the fields
 * that hold the open, paid and offset amounts, and what is left to pay comes from the inherited
 * `owed`.
 */
import { billKinds } from '@/shared/bill-kinds'
import { newSupplier } from '@/core/blocks'
import { blockOf } from '@/shared/header'
import { sent, unchosen } from '@/shared/input'
import type { PaidPayable, Payment, UsedPrepayment } from '@/shared/kinds/payment'
import { newMoneyHeader } from '@/shared/money'
import { post } from '@/core/request'
import { AdvanceOffer } from '@/families/money/advance-offer'
import { SettledRows } from '@/families/money/settled-rows'
import { SettlingBill } from '@/families/money/settling-bill'
import { usedByPayment } from '@/families/money/used-advances'
import { WriteOffRows } from '@/families/money/write-offs'
import { toast } from '@/shell/feedback'

/** 付款单: what a supplier is paid, from which accounts, and for what */
export default class AddPayment extends SettlingBill<PaidPayable, UsedPrepayment> {
  kind = billKinds.payment
  protected fillsHandler = true
  protected documents = '/pages/payment/choose_bill'
  money: [string, string] = ['fkje', '付款']

  order = blockOf<Payment>()({ paymentId: '', ...newMoneyHeader() })
  client = newSupplier()

  verifyys: PaidPayable = {
    rowno: '', writeoffId: undefined, paymentId: undefined, ydId: '', ywdh: unchosen, djlx: '', kdrq: '', djje: '', yfkje: '', wfkje: '', bcfkje: '', cxje: '', sm: '',
  }
  /**
   * Field initialisers run from top to bottom, so the draft row has to be declared above the table
   * that takes it, and `prepaids` above `offer`.
   */
  verifys = new SettledRows<PaidPayable>(this.verifyys, {
    id: 'writeoffId', document: 'ywdh', documentLabel: '业务单号', amount: 'bcfkje', amountLabel: '本次付款金额',
    facts: [['djlx', '单据类型'], ['kdrq', '开单日期']], figures: [['djje', '单据金额'], ['yfkje', '已付款金额'], ['wfkje', '未付款金额']],
    open: 'wfkje', offset: 'cxje', offsetYields: true, tooMuch: '本次付款金额不能大于未付款金额！',
  })
  prepaid: UsedPrepayment = {
    rowno: '', prepaidId: undefined, paymentId: undefined, yfdh: unchosen, djlx: '', kdrq: '', yfje: '', yhxje: '', whxje: '', bchxje: '', sm: '',
  }
  prepaids = new WriteOffRows<UsedPrepayment>(this.prepaid, {
    id: 'prepaidId', document: 'yfdh', documentLabel: '预付单号', amount: 'bchxje', amountLabel: '本次核销金额',
    facts: [['djlx', '单据类型'], ['kdrq', '开单日期']], figures: [['yfje', '预付金额'], ['yhxje', '已核销金额'], ['whxje', '未核销金额']],
  }, this.spread)

  offer = new AdvanceOffer(this, this.prepaids, {
    name: '预付款', list: (gysbm) => post('payment_pay_list', { gysbm, offset: 0, limit: 100 }), rowOf: usedByPayment,
  })

  /** 本次应付 */
  get bcyf() { return this.owed }
  get due(): [string, number] { return ['本次应付', this.bcyf] }

  /**
   * Names the supplier whose documents are wanted. Without a chosen one the user gets a toast and
   * the result is undefined, so callers must expect both.
   */
  protected owner() {
    const { gysbm } = this.client
    if (sent(gysbm)) return { gysbm }
    toast('请先选择供应商！')
    return
  }
}
