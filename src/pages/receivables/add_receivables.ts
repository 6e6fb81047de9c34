/*
 * Describes the receipt form to the shared settling page, from which it inherits the handling of
 * the bill. Choosers fill the two row forms, `verifyys` for documents that are paid and `prepaid`
 * for advances that are used up, and the row helpers keep the lists made from them. The `qfdz`
 * flag decides whether those rows belong to the customer alone or to customer and address
 * together.
 */
import { billKinds } from '@/shared/bill-kinds'
import { newCustomer } from '@/core/blocks'
import maps from '@/shared/field-maps/receivables'
import { blockOf } from '@/shared/header'
import { unchosen } from '@/shared/input'
import type { PaidDocument, Receipt, UsedAdvance } from '@/shared/kinds/receivables'
import { newMoneyHeader } from '@/shared/money'
import { post } from '@/core/request'
import { ownerOf } from '@/families/bill/one-address'
import { PerformanceSplit } from '@/families/bill/performance'
import { recipientOf } from '@/families/bill/sms'
import type { Values } from '@/families/editor/editor'
import { AdvanceOffer } from '@/families/money/advance-offer'
import { SettledRows } from '@/families/money/settled-rows'
import { SettlingBill } from '@/families/money/settling-bill'
import { usedByReceipt } from '@/families/money/used-advances'
import { WriteOffRows } from '@/families/money/write-offs'

/** 收款单: what a customer paid, through which accounts, and what it pays for */
export default class AddReceivables extends SettlingBill<PaidDocument, UsedAdvance> {
  kind = billKinds.receivables
  maps = maps
  protected documents = '/pages/receivables/choose_bill'
  money: [string, string] = ['skje', '收款']

  order = blockOf<Receipt>()({ receivablesId: '', ...newMoneyHeader() })
  client = { ...newCustomer(), qfdz: true }

  /**
   * The form of one row. `verifys` is handed this very object, so fill it in place: a new object
   * put here would no longer be the one that `verifys` works on. It also has to stand above
   * `verifys`, as fields are initialized in order.
   */
  verifyys: PaidDocument = {
    rowno: '', writeoffId: undefined, receivablesId: undefined, ydId: '', ywdh: unchosen, djlx: '', kdrq: '', lxr: '', shdz: '',
    djje: '', yskje: '', wskje: '', bcskje: '', cxje: '', sm: '',
  }
  verifys = new SettledRows<PaidDocument>(this.verifyys, {
    id: 'writeoffId', document: 'ywdh', documentLabel: '业务单号', amount: 'bcskje', amountLabel: '本次收款金额', mayBeZero: true,
    facts: [['djlx', '单据类型'], ['kdrq', '开单日期'], ['lxr', '联系人'], ['shdz', '送货地址']],
    figures: [['djje', '单据金额'], ['yskje', '已收金额'], ['wskje', '未收款金额']],
    open: 'wskje', offset: 'cxje', tooMuch: '本次收款金额+冲销金额不能大于未收款金额，请确认！',
  })
  prepaid: UsedAdvance = {
    rowno: '', prepaidId: undefined, receivablesId: undefined, ysdh: unchosen, djlx: '', kdrq: '', shdz: '', ysje: '', yhxje: '', whxje: '', bchxje: '', sm: '',
  }
  prepaids = new WriteOffRows<UsedAdvance>(this.prepaid, {
    id: 'prepaidId', document: 'ysdh', documentLabel: '预收单号', amount: 'bchxje', amountLabel: '本次核销金额', mayBeZero: true,
    facts: [['djlx', '单据类型'], ['kdrq', '开单日期'], ['shdz', '送货地址']],
    figures: [['ysje', '预收金额'], ['yhxje', '已核销金额'], ['whxje', '未核销金额']],
  }, this.spread)
  offer = new AdvanceOffer(this, this.prepaids, {
    name: '预收款', list: (khbm) => post('receivables_collect_list', { khbm, offset: 0, limit: 100 }), rowOf: usedByReceipt,
  })
  /**
   * A function, so that the split sees the total of the moment and not that of page creation.
   */
  performance = new PerformanceSplit(this, '收款单', () => this.account.total)

  /** 本次应收 */
  get bcys() { return this.owed }
  get due(): [string, number] { return ['本次应收', this.bcys] }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    // Compared as text because the record may hold 'false', which would count as true by itself.
    this.client.qfdz = String(record.qfdz) === 'true'
  }

  protected get tied() { return this.client.qfdz ? ['khbm', 'shdz'] : ['khbm'] }

  qfdzClick() {
    // On a receipt that can't be edited the click does nothing. Otherwise the flag changes
    // together with the rows, which were chosen under the old one.
    if (this.editable) return this.replaceRows({ qfdz: !this.client.qfdz }, this.client)
  }

  protected owner() { return ownerOf(this.client) }

  showMsg() { this.sms.showMsg(recipientOf(this.client)) }
}
