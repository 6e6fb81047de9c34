import { billKinds } from '@/shared/bill-kinds'
import { newCustomer } from '@/core/blocks'
import { getNowDay } from '@/shared/dates'
import maps from '@/shared/field-maps/receivables'
import { ownerOf } from '@/families/bill/one-address'
import { PerformanceSplit } from '@/families/bill/performance'
import { recipientOf } from '@/families/bill/sms'
import type { Values } from '@/families/editor/editor'
import { SettlingBill } from '@/families/money/settling-bill'
import { WriteOffRows } from '@/families/money/write-offs'
import { newAdvanceRow, newWriteOffRow, type AdvanceRow, type WriteOffRow } from './rows'

/** 收款单: what a customer paid, through which accounts, and what it pays for */
export default class AddReceivables extends SettlingBill<WriteOffRow, AdvanceRow> {
  kind = billKinds.receivables
  maps = maps
  protected replyField = 'upmsReceivablesForm'
  protected documents = '/pages/receivables/choose_bill'
  money: [string, string] = ['skje', '收款']

  order = { receivablesId: '', xtdh: '', zbdh: '', lczt: '制订', kdrq: getNowDay(), zy: '' }
  /** `qfdz` 区分地址: only documents of the one delivery address are settled. */
  client = { ...newCustomer(), qfdz: true }

  verifyys = newWriteOffRow()
  verifys = new WriteOffRows<WriteOffRow>(this.verifyys, {
    id: 'writeoffId', document: 'ywdh', documentLabel: '业务单号', amount: 'bcskje', amountLabel: '本次收款金额', mayBeZero: true,
    facts: [['djlx', '单据类型'], ['kdrq', '开单日期'], ['lxr', '联系人'], ['shdz', '送货地址']],
    figures: [['djje', '单据金额'], ['yskje', '已收金额'], ['wskje', '未收款金额']],
    open: 'wskje', offset: 'cxje', tooMuch: '本次收款金额+冲销金额不能大于未收款金额，请确认！',
  })
  prepaid = newAdvanceRow()
  prepaids = new WriteOffRows<AdvanceRow>(this.prepaid, {
    id: 'prepaidId', document: 'ysdh', documentLabel: '预收单号', amount: 'bchxje', amountLabel: '本次核销金额', mayBeZero: true,
    facts: [['djlx', '单据类型'], ['kdrq', '开单日期'], ['shdz', '送货地址']],
    figures: [['ysje', '预收金额'], ['yhxje', '已核销金额'], ['whxje', '未核销金额']],
  })
  performance = new PerformanceSplit(this, '收款单', () => this.account.total)

  /** 本次应收 */
  get bcys() { return this.owed }
  get due(): [string, number] { return ['本次应收', this.bcys] }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    this.client.qfdz = String(record.qfdz) === 'true'
  }

  qfdzClick() {
    if (!this.editable) return
    this.client.qfdz = !this.client.qfdz
    this.counterpartChanged()
  }

  protected owner() { return ownerOf(this.client) }

  showMsg() { this.sms.showMsg(recipientOf(this.client)) }
}
