/*
 * Edits a lead, from the first visit until it becomes a customer, an order or an advance payment.
 * load prepares a new lead, an existing one or a copy, and fill then spreads the record over the
 * bill, its tracks and its goods. The tracks are kept by a Tracks object that saves on its own, so
 * the page counts as unsaved when either side is. Follow-up documents are generated from
 * `targets`.
 */
import { billKinds, saveRight } from '@/shared/bill-kinds'
import { getNowDay } from '@/shared/dates'
import maps from '@/shared/field-maps/yixiang'
import type { SalesLine } from '@/shared/goods-line'
import { blockOf } from '@/shared/header'
import { unchosen } from '@/shared/input'
import type { Lead } from '@/shared/kinds/yixiang'
import { post } from '@/core/request'
import { jurisdiction, session } from '@/core/session'
import type { MenuAction, SaveBody } from '@/families/bill/bill-editor'
import type { FollowUp } from '@/families/bill/generate'
import { GoodsBill } from '@/families/bill/goods-bill'
import { noOperations, type Values } from '@/families/editor/editor'
import { alert, toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'
import { open } from '@/shell/stack'
import { Tracks } from './tracks'

/** Whoever has no guide is looked after by the user. */
function ownGuide() {
  // Without an employee file this gives undefined, which Object.assign ignores, so the guide stays
  // unchosen.
  const employee = session()?.upmsEmployeeFiles
  return employee && { bbdgy: employee.xm, bbdgyId: employee.employId, dgygh: employee.gh }
}

/** 意向客户: someone who may buy */
export default class AddCustomer extends GoodsBill<SalesLine> {
  kind = billKinds.yixiang
  maps = maps
  targets: FollowUp[] = [
    { name: '订货单', endpoint: 'cilentrecord_generateDinhuo', id: 'orderId', page: billKinds.dinhuo.editor, rereads: true },
    { name: '客户档案', endpoint: 'cilentrecord_generateCustomer', page: '/pages/clientrecord/add_clientrecord', rereads: true, stays: true },
    { name: '预收款单', endpoint: 'cilentrecord_generateAdvancereceived', id: 'upmsPaymentForm.paymentId', page: billKinds.advancereceived.editor, rereads: true },
  ]

  bills = blockOf<Lead>()({
    customerId: '', lczt: '跟踪', khbm: '', khly: unchosen, jsr: '', zxgs: '', gzzt: '', ztgxrq: '', cjje: '', zxjd: '', ygpl: '', bz: '',
    bbrq: '', bbdh: '', gxrq: '', sysId: '',
  })
  client = blockOf<Lead>()({
    khmc: '', lxr: '', lxdh: '', ssxq: unchosen, ssxqId: '', shdz: '', xsqd: unchosen, khdj: unchosen,
    bbbm: unchosen, bbbmId: '', bbywy: unchosen, bbywyId: '', ywygh: '', bbdgy: unchosen, bbdgyId: '', dgygh: '',
  })
  record = new Tracks(this)
  private isCopy = false

  get heading() { return this.isCopy ? '新增意向客户' : super.heading }
  protected get isSource() { return true }
  /** What somebody may buy is often not known yet. */
  protected get isComplete() { return true }
  /** What is still learned of someone who has bought belongs to them as well. */
  get mayAttach() { return jurisdiction(saveRight(this.kind)) }
  /**
   * A track still being typed is asked about first, then the lead itself.
   */
  get unsaved() { return this.record.unsaved || super.unsaved }

  load(query: Query) {
    // Has to be set before super.load, because fill reads it once the record has arrived.
    this.isCopy = query.copyval === '1'
    // An existing lead brings its own department; the defaults below are for a new one.
    if (query.id) return super.load(query)
    const { organizationId: bbbmId, organizationFullName } = session()!.userinfo
    // The full name is a path joined by dots, of which the last part is the department: 总部.红旗路店
    // gives 红旗路店. An empty name leaves it unchosen.
    Object.assign(this.client, { bbbmId, bbbm: organizationFullName.split('.').at(-1) || unchosen }, ownGuide())
    return super.load(query)
  }

  /** An address is typed, or comes with the district. */
  protected async loadSettings() { this.shdzEdit = true }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    this.record.fill(data)
    // Only a draft without a guide gets the user, so opening a lead never takes it from the guide
    // it has.
    if (this.isDraft && !record.bbdgy) Object.assign(this.client, ownGuide())
    // Last, because the steps above have just put in the source's number, goods and tracks that a
    // copy must lose.
    if (this.isCopy) this.makeCopy()
  }

  /** The loaded lead becomes another one, of whom nothing is known but what they have in common. */
  private makeCopy() {
    // Without customerId the next save makes a new lead instead of overwriting the source.
    // Department, address and other shared fields are left as loaded.
    Object.assign(this.bills, { customerId: '', lczt: '跟踪', khbm: '', zxjd: '', ztgxrq: '', gxrq: '', bbrq: '', bbdh: '', sysId: '' })
    this.client.khmc = ''
    this.orderdetail.fill([])
    this.record.fill({})
    this.czrecord = noOperations()
  }

  protected emptyLineValue = () => undefined
  /**
   * Today is a default: a bbrq that master holds is spread over it and wins.
   */
  protected send({ master, slaves }: SaveBody) { return super.send({ master: { bbrq: getNowDay(), ...master }, slaves }) }

  protected saved({ xtdh }: Values) {
    // Once stored, the copy is a lead like others, and the heading changes with it.
    this.isCopy = false
    toast(String(xtdh || this.savedText))
  }

  /**
   * A truthy mustSave means that something is unsaved, and nothing is sent.
   */
  showMsg() { if (!this.mustSave('请先保存信息！')) this.sms.showMsg({ jsr: this.client.lxr, lxdh: this.client.lxdh }) }

  /**
   * Opens the same editor with the id of this lead; copyval is what makes load treat it as a
   * source.
   */
  copy() { if (!this.mustSave('请先保存信息！')) return open(this.kind.editor, { id: this.id, copyval: 1 }) }

  /** 交易记录 of the customer that the lead has become */
  async detailinfo() {
    // The lead's khbm is exchanged for the value the deals page asks by. No reply at all ends the
    // action quietly, while a refusal is shown.
    const reply = await this.act(() => post('cilentrecord_getCustomer', { khbm: this.bills.khbm }))
    if (!reply) return
    return reply.ok ? open('/pages/yixiang/deal_detail', { khbm: reply.data }) : alert('查询失败', reply.error)
  }

  get more(): MenuAction[] {
    // The actions need a stored lead, so a new one or a copy has none until it is saved.
    if (!this.id) return []
    return [...super.more, { label: '交易记录', group: '其他', run: this.detailinfo }, { label: '复制', group: '其他', run: this.copy }]
  }

  /** The lead before this one in the list (1), or the one after it (2) */
  async pagingSkip(operate: 1 | 2) {
    const reply = await this.act(() => post('paging_id', { Id: this.id, type: 1, operate }))
    // With no neighbour in that direction the reply holds no id and the page stays where it is.
    if (reply?.ok && reply.data) return open(this.kind.editor, { id: reply.data })
  }
}
