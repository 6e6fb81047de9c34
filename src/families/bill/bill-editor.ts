import type { Component } from 'vue'
import { Attachments } from '@/components/attachments/attachments'
import { askRight, billEndpoint, billReference, billRight, decideRight, type BillKind } from '@/core/bill-kinds'
import { directoryOf } from '@/core/config/lines'
import { remindinfo } from '@/core/config/texts'
import { deepCopy } from '@/core/copy'
import { isEmpty } from '@/core/field-maps'
import { sent, unchosen } from '@/core/input'
import { done, post } from '@/core/request'
import { jurisdiction, session } from '@/core/session'
import { verifyinfo } from '@/core/validator'
import { copyText } from '@/phone/outside'
import { alert, toast } from '@/shell/feedback'
import { Page, type Query } from '@/shell/page'
import { ApprovalDecision, ApprovalRequest, type ApproverRecord } from './approval'
import BillEditorView from './BillEditorView.vue'
import type { BillHost } from './host'
import { SmsDraft } from './sms'

type Values = Record<string, unknown>

/** What every bill has in its header. */
export interface BillHeader {
  /** 系统单号 */
  xtdh: string
  /** 自编单号 */
  zbdh: string
  /** 开单日期 */
  kdrq: string
  /** 流程 */
  lczt: string
}

/** Who made and last changed a record, and when */
export interface OperationRecord {
  cjr: string
  cjsj: string
  xgr: string
  xgsj: string
}

export interface SaveBody {
  master: Values
  slaves: Values
  jsslaves?: Values
}

/**
 * A bill that is entered, saved, sent for approval, made effective and rolled back.
 * A kind gives its blocks, how they are filled from the server's reply, and what a save sends of them.
 */
export abstract class BillEditor extends Page implements BillHost {
  static view: Component = BillEditorView

  abstract kind: BillKind
  /** 往来: the customer, the supplier or only the handler */
  abstract client: object

  apply = new ApprovalRequest(this)
  approve = new ApprovalDecision(this)
  sms = new SmsDraft(this)
  attachments = new Attachments(() => this.kind.billType!)
  approver: ApproverRecord = { czlx: '' }
  czrecord: OperationRecord = { cjr: '', cjsj: '', xgr: '', xgsj: '' }

  /** A chooser has changed the customer or the supplier: what hangs on the old one must go. */
  isupdategys = false
  /** Why the bill couldn't be read; nothing can be saved until it is. */
  failure = ''
  /** The server has a bill that this page doesn't show yet. */
  reading = false
  savedText: string = remindinfo.savesucceed
  /** What is said when an address is wanted before there is a customer */
  customerHint = '请选择客户编码!'
  /** The delivery address may be typed as well as chosen. */
  shdzEdit = false

  /** What a save would have sent when the bill was last read */
  private savedBody = ''
  private blank: { header: Values, client: Values } | undefined
  private reads = 0
  private wanted: string | number = ''

  /** The blocks that the kind holds, filled from the reply of a load */
  protected abstract fill(data: Values): void
  /** The lines and other rows of a save */
  protected abstract slaves(): Values

  get header() { return (this as unknown as Values)[this.kind.header] as BillHeader & Values }
  get id() { return this.header[this.kind.id] as string | number }
  get heading() { return (this.id || this.wanted ? '编辑' : '新增') + this.kind.name }

  get isDraft() { return this.header.lczt === '制订' }
  /** Whether the user may change anything now */
  get editable() { return this.isDraft && !this.reading && !this.failure }

  load({ id }: Query): unknown {
    // A bill that is loaded has the handler of the server, or none.
    this.blank = deepCopy({ header: this.header, client: { ...this.client, jsr: unchosen, jsrId: '' } })
    if ('shdz' in this.client) this.loadSettings()
    if (id) return this.initialize(id)
    return
  }

  /** What the company lets its staff do in this kind of bill */
  protected async loadSettings() {
    const reply = await post('shdz_eidt')
    if (reply.ok) this.letTypeAddress(reply.data.shdzEdit)
  }

  protected letTypeAddress(allowed: boolean) {
    this.shdzEdit = Boolean(allowed)
    if (!this.shdzEdit) return
    // An address that isn't chosen is an empty one now; the user has changed nothing by that.
    const isSaved = !this.verify_alter()
    for (const client of [this.client, this.blank!.client] as { shdz: string }[]) if (client.shdz === unchosen) client.shdz = ''
    if (isSaved) this.savedBody = JSON.stringify(this.body())
  }

  show() {
    if (!this.isupdategys) return
    this.isupdategys = false
    if (this.isDraft) this.counterpartChanged()
  }

  /** The customer or the supplier is another one. */
  protected counterpartChanged() { return }

  /** Reads the bill; a reply that a newer read has overtaken is dropped. */
  async initialize(id: string | number) {
    const read = ++this.reads
    this.wanted = id
    this.reading = true
    const reply = await post(billEndpoint(this.kind, 'infobyid'), this.reference(id))
    if (read !== this.reads) return
    this.reading = false
    this.failure = reply.ok ? '' : reply.error || '加载失败'
    if (!reply.ok) return
    const data = reply.data as Values
    Object.assign(this.header, deepCopy(this.blank!.header))
    Object.assign(this.client, deepCopy(this.blank!.client))
    this.fill(data)
    const mine = (data.approver as ApproverRecord[] ?? []).find(({ ccUserId }) => ccUserId === session()?.userinfo.userId)
    this.approver = this.header.lczt === '待审批' && mine || { czlx: '' }
    if (this.kind.billType && this.id) this.attachments.load(this.id, this.header.xtdh)
    this.savedBody = JSON.stringify(this.body())
  }

  /** How a load names the bill */
  protected reference(id: string | number): Values { return { [this.kind.id]: id } }

  /** Tries again to read a bill that couldn't be read. */
  retry() { return this.initialize(this.wanted) }

  /** Copies the fields of a record that the page has as well; empty ones leave the page's own. */
  protected take(record: Values, ...blocks: object[]) {
    for (const block of blocks as Values[])
      for (const field of Object.keys(block)) if (!isEmpty(record[field])) block[field] = record[field]
    for (const field of Object.keys(this.czrecord) as (keyof OperationRecord)[]) this.czrecord[field] = String(record[field] ?? '')
  }

  /** The header of a save: every field of the blocks; kinds with a field map send by that. */
  protected master(): Values {
    return Object.fromEntries(Object.entries({ ...this.header, ...this.client }).map(([key, value]) => [key, sent(value)]))
  }

  body(): SaveBody { return { master: this.master(), slaves: this.slaves() } }

  /** Whether a save would send anything else than the server has. */
  verify_alter(): boolean { return JSON.stringify(this.body()) !== this.savedBody }

  /** A new bill begins with its customer or supplier. */
  get unsaved() {
    const { khbm, gysbm } = this.client as { khbm?: string, gysbm?: string }
    const isBegun = this.id ? this.verify_alter() : Boolean(sent(khbm) || sent(gysbm))
    return this.editable && isBegun ? '单据还没有保存，离开后所填内容会丢失！' : ''
  }

  mustSave(hint: string = remindinfo.savehint): boolean {
    const must = !this.id || this.verify_alter()
    if (must) toast(hint)
    return must
  }

  /** Whether the bill may be saved; says why not. */
  protected check(): boolean {
    return verifyinfo(directoryOf(this.kind.editor), { ...this.header, ...this.client })
  }

  /** The id in the reply of a save */
  protected savedId(data: Values): string | number { return data[this.kind.id] as string | number }

  save() {
    if (!this.editable || !this.check()) return
    return this.act(async () => {
      const reply = await post(billEndpoint(this.kind, 'save'), this.body())
      // The server may have saved a new bill whose reply was lost: saved again it would be there twice.
      const isUncertain = reply.code === undefined && !this.id
      if (!reply.ok) return toast(isUncertain ? `${reply.error}单据可能已经保存，请先在列表中查看。` : reply.error)
      const id = this.savedId(reply.data as Values)
      // From now on this is that bill, whatever becomes of reading it: a second save must not make a second one.
      Object.assign(this.header, { [this.kind.id]: id })
      this.saved(reply.data as Values)
      await this.initialize(id)
    })
  }

  protected saved(_data: Values) { toast(this.savedText) }

  commit() {
    if (this.mustSave('请先保存信息！')) return
    return this.move('commit', remindinfo.titlesubmit)
  }

  rollback() { return this.move('rollback', remindinfo.titlerollback) }

  protected move(operation: 'commit' | 'rollback', failed: string) {
    return this.act(async () => {
      const reply = await post(billEndpoint(this.kind, operation), billReference(this.kind, this.id))
      if (done(reply)) await this.initialize(this.id)
      else if (!reply.ok) await alert(failed, reply.error)
    })
  }

  /** What the bottom bar offers in the present state */
  get actions(): { label: string, run: () => unknown, main?: boolean }[] {
    const may = (action: string) => jurisdiction(billRight(this.kind, action))
    if (this.header.lczt === '生效') return may('index:rollback') ? [{ label: '回退', run: this.rollback }] : []
    if (this.header.lczt === '待审批') {
      if (this.approver.czlx === '发起') return [{ label: '撤销申请', run: this.apply.repeal_apply }]
      const decides = this.approver.czlx === '审批' && jurisdiction(decideRight(this.kind))
      return decides ? [{ label: '审批处理', run: this.approve.onapprover, main: true }] : []
    }
    if (!this.isDraft) return []
    // A bill that was never saved has nothing to send on.
    return [
      ...this.id && this.kind.bType && jurisdiction(askRight(this.kind)) ? [{ label: '申请', run: this.apply.onapply }] : [],
      ...this.id && may('index:commit') ? [{ label: '提交', run: this.commit }] : [],
      ...may('create:save') ? [{ label: '保存', run: this.save, main: true }] : [],
    ]
  }

  async copy() { toast(await copyText(this.header.xtdh) ? '复制成功' : '复制失败') }
}
