import { billKinds, billRight } from '@/shared/bill-kinds'
import { newServedCustomer } from '@/shared/parties'
import { getNowDay } from '@/shared/dates'
import { blockOf } from '@/shared/header'
import { unchosen } from '@/shared/input'
import type { Interview } from '@/shared/kinds/interview'
import { post } from '@/core/request'
import { jurisdiction } from '@/core/session'
import { Trades } from '@/families/after-sales/trades'
import { BillEditor } from '@/families/bill/bill-editor'
import type { Values } from '@/families/editor/editor'
import { newRatings } from '@/families/ratings/ratings'
import { Services } from './services'
import { VisitRecords } from './visit-records'

/** 回访单: how a customer is doing after a sale or a service, and what they think of it */
export default class AddInterview extends BillEditor {
  kind = billKinds.interview

  interview = blockOf<Interview>()({ interviewId: '', lczt: '制订', xtdh: '', zbdh: '', kdrq: getNowDay(), ...newRatings(), bz: '' })
  client = blockOf<Interview>()({
    ...newServedCustomer(), zdsjs: unchosen, sjsgh: '', jsr: '', jsrbm: '', sjs: '', sjsbm: '', xmjl: '', xmjlbm: '',
  })
  /** 区分地址: the trades are those at the address of the visit alone. */
  qfdz = true

  detail = new VisitRecords(this)
  transaction = new Trades(() => this.client, ({ khbm, shdz }) => post('interview_importtrade', { khbm, shdz: this.qfdz ? shdz : '' }), 'upmsInterviewTransaction')
  serve = new Services(() => this.client, (asked) => post('interview_importserve', asked))

  get unsaved() { return this.detail.unsaved || super.unsaved }

  /** The address comes with the customer. */
  protected async loadSettings() { return }

  protected fill(record: Values, data: Values) {
    this.takeHeader(record)
    this.detail.fill(data)
  }

  protected counterpartChanged() {
    this.transaction.clear()
    this.serve.clear()
  }

  qfdzClick() {
    this.qfdz = !this.qfdz
    this.transaction.clear()
  }

  /** Records are saved one by one. */
  protected slaves() { return {} }

  showMsg() { this.sms.showMsg({ jsr: this.client.lxr, lxdh: this.client.lxdh }) }
  get more() { return jurisdiction(billRight(this.kind, 'index:note')) ? super.more : [] }
}
