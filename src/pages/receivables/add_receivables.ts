import { billKinds } from '@/core/bill-kinds'
import { newCustomer } from '@/core/blocks'
import { formatDate, getNowDay } from '@/core/dates'
import { fromServer, toServer } from '@/core/field-maps'
import maps from '@/core/field-maps/receivables'
import { unchosen } from '@/core/input'
import { clean, numberOf, rounded } from '@/core/numbers'
import { BillEditor } from '@/families/bill/bill-editor'
import { DocumentRows, exceeds, typedAmount } from '@/families/bill/document-rows'
import { PerformanceSplit } from '@/families/bill/performance'
import { SettlementAccounts, type SettlementRow } from '@/families/bill/settlement'
import type { Values } from '@/families/editor/editor'
import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'
import { newAdvanceRow, newWriteOffRow, type AdvanceRow, type WriteOffRow } from './rows'

const tooMuch = '本次收款金额+冲销金额不能大于未收款金额，请确认！'

/** 收款单: what a customer paid, through which accounts, and what it pays for */
export default class AddReceivables extends BillEditor {
  kind = billKinds.receivables
  protected replyField = 'upmsReceivablesForm'
  savedText = '保存成功!'

  order = { receivablesId: '', xtdh: '', zbdh: '', lczt: '制订', kdrq: getNowDay(), zy: '' }
  /** `qfdz` 区分地址: only documents of the one delivery address are settled. */
  client = { ...newCustomer(), qfdz: true }
  account = new SettlementAccounts()

  // The document chooser writes into the two rows that are being edited.
  verifyys = newWriteOffRow()
  verifys = new DocumentRows<WriteOffRow>(this.verifyys, {
    id: 'writeoffId', document: 'ywdh', noDocument: '请选择业务单号！', amount: 'bcskje', noAmount: '请输入本次收款金额！',
  })
  prepaid = newAdvanceRow()
  prepaids = new DocumentRows<AdvanceRow>(this.prepaid, {
    id: 'prepaidId', document: 'ysdh', noDocument: '请选择预收单号！', amount: 'bchxje', noAmount: '请输入本次核销金额！',
  })
  performance = new PerformanceSplit(this, '收款单', () => this.account.total)

  /** 本次应收: what the rows ask for, less the advances that are used */
  get bcys() { return clean(this.verifys.summoney - this.prepaids.summoney) }

  protected fill(record: Values, data: Values) {
    this.take(record)
    Object.assign(this.order, fromServer(maps.bills, record), { kdrq: formatDate(record.kdrq, 3) })
    Object.assign(this.client, fromServer(maps.client, record), { qfdz: String(record.qfdz) === 'true' })
    this.account.fill(data.settlement as SettlementRow[])
    this.verifys.fill(data.writeoff as WriteOffRow[])
    this.prepaids.fill(data.prepaid as AdvanceRow[])
  }

  /** 0 and "off" aren't sent: what is missing counts as empty. */
  protected master() {
    const { qfdz, ...client } = this.client
    const { jszh, total } = this.account
    return {
      ...toServer(maps.bills, this.order), ...toServer(maps.client, qfdz ? this.client : client),
      ...toServer(maps.account, { jszh, skje: total || '' }),
    }
  }

  protected slaves() {
    return {
      accountDets: this.account.saveinfo, accountRemoveIds: this.account.delinfo,
      writeoffDets: this.verifys.list, writeoffRemoveIds: this.verifys.delid,
      prepaidDets: this.prepaids.list, prepaidRemoveIds: this.prepaids.delid,
    }
  }

  /** The documents were those of another customer or address. */
  protected counterpartChanged() {
    this.verifys.drop()
    this.prepaids.drop()
  }

  qfdzClick() {
    if (!this.editable) return
    this.client.qfdz = !this.client.qfdz
    this.counterpartChanged()
  }

  private get address() { return this.client.qfdz ? this.client.shdz : '' }

  /** Begins a new row with the choice of its document, once it is known whose documents it can name. */
  addRow(type: 1 | 2) {
    if ([unchosen, ''].includes(this.client.khbm)) return toast('请先选择客户！')
    if (this.client.qfdz && [unchosen, ''].includes(this.address)) return toast('请选择送货地址！')
    const rows = type === 1 ? this.verifys : this.prepaids
    rows.add()
    return this.chooseBill(type)
  }

  /** Chooses an open receivable (1) or an open advance (2). */
  chooseBill(type: 1 | 2) {
    return open('/pages/receivables/choose_bill', { type, khbm: this.client.khbm, shdz: this.address })
  }

  bcskjeChange() {
    const row = this.verifyys
    const [open, offset] = [numberOf(row.wskje), numberOf(row.cxje)]
    row.bcskje = typedAmount(row.bcskje)
    if (!exceeds(row.bcskje + offset, open)) return
    toast(tooMuch)
    row.bcskje = rounded(open - offset, 2)
  }

  /** What is offset needn't be paid. */
  cxjeChange() {
    const row = this.verifyys
    const open = numberOf(row.wskje)
    row.cxje = typedAmount(row.cxje)
    if (exceeds(row.cxje, open)) {
      toast(tooMuch)
      row.cxje = open
    }
    row.bcskje = rounded(open - row.cxje, 2)
  }

  bchxjeChange() { this.prepaid.bchxje = typedAmount(this.prepaid.bchxje) }

  showMsg() {
    const { lxr, khmc, lxdh } = this.client
    this.sms.showMsg({ jsr: lxr || khmc, lxdh })
  }
}
