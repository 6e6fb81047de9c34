import { billKinds } from '@/shared/bill-kinds'
import { newCustomer } from '@/core/blocks'
import { getNowDay } from '@/shared/dates'
import type { Id } from '@/shared/id'
import { sent } from '@/shared/input'
import { newHandler } from '@/core/session'
import { checkRecord } from '@/core/validator'
import { BillEditor, type SaveBody } from '@/families/bill/bill-editor'
import type { Values } from '@/families/editor/editor'
import { open } from '@/shell/stack'

/** 报备类型: when the deal is reported. Only before the sale there are days to name. */
export const reportKinds = ['事前报备', '事中报备', '事后报备']

/** A customer as the chooser knows them; a report has no handler. */
function newClient() {
  const { jsr: _jsr, jsrId: _jsrId, ...client } = newCustomer()
  return { ...client, khId: '' as Id, ssxqId: '' as Id }
}

/** 业务报备单: a customer, and the partners who bring the deal */
export default class AddReport extends BillEditor {
  kind = billKinds.report
  savedText = '保存成功!'
  protected replyField = 'report'
  order = {
    id: '' as Id, xtdh: '', zbdh: '', lczt: '制订', kdrq: getNowDay(), bblx: reportKinds[0]!,
    /** 伙伴编码 and 伙伴名称, joined by "," */
    hbbm: '', hbmc: '',
    /** 预计购买 and 有效截止 */
    yjgm: '', yxjz: '',
    /** 报备人 */
    bbr: newHandler().jsr,
    bz: '',
  }
  client = newClient()

  protected reference(id: Id) { return { id } }
  /** The address comes with the customer. */
  protected async loadSettings() { return }

  protected fill(record: Values) {
    this.take(record, this.order, this.client)
    this.order.bbr = String(record.bbr ?? '')
  }

  protected master() { return { ...this.order, ...Object.fromEntries(Object.entries(this.client).map(([field, value]) => [field, sent(value)])) } }
  protected slaves() { return {} }
  protected send({ master }: SaveBody) { return super.send({ master }) }
  protected check() { return checkRecord(this.kind, { ...this.order, ...this.client }) }

  get isEarly() { return this.order.bblx === reportKinds[0] }
  get bblx() { return this.order.bblx }
  set bblx(kind: string) {
    this.order.bblx = kind
    if (!this.isEarly) Object.assign(this.order, { yjgm: '', yxjz: '' })
  }

  choosePartners() { return open('/pages/othertraderrecord/choose_othertrader', { type: 3 }) }
  chooseReporter() { return open('/pages/staffrecord/choose_staff', { type: 23 }) }
}
