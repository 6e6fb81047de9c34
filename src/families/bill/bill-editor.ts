import type { Component } from 'vue'
import { Attachments } from '@/components/attachments/attachments'
import { askRight, billEndpoint, billKinds, billReference, decideRight, draftOf, lineBlock, moveRight, reviewsOf, saveRight, underReview, withTwin, type BillKind, type ReviewStep } from '@/shared/bill-kinds'
import { remindinfo } from '@/shared/config/texts'
import { formatDate } from '@/shared/dates'
import type { ApproverRecord } from '@/shared/endpoints/bills'
import { fromServer, toServer, type Pair } from '@/shared/field-maps'
import type { BillHeader } from '@/shared/header'
import { isBuilt } from '@/core/menu-tree'
import { sent, unchosen } from '@/shared/input'
import { recordKinds } from '@/shared/record-kinds'
import { change, done, post, Wish } from '@/core/request'
import { jurisdiction, newHandler, session } from '@/core/session'
import { verifyinfo } from '@/core/validator'
import { alert, choose, toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'
import { Editor, type EditorAction, type Values } from '../editor/editor'
import { ApprovalDecision, ApprovalRequest } from './approval'
import BillEditorView from './BillEditorView.vue'
import { generate, type FollowUp } from './generate'
import type { BillHost } from './host'
import { agreesToCommit, agreesToReplace, cameTo } from './reminder'
import { SettlementAccounts } from './settlement'
import { SmsDraft } from './sms'

/** The field maps of a kind whose header doesn't travel as the page holds it */
export interface HeaderMaps {
  bills: Pair[]
  client: Pair[]
}

const menuGroups = ['生成', '库存', '其他'] as const

/** Something that can be done with a saved bill beside its workflow */
export interface MenuAction {
  label: string
  run: () => unknown
  group: typeof menuGroups[number]
}

export interface SaveBody {
  master: Values
  slaves: Values
  jsslaves?: Values
}

/** Whether the user may create bills or records of the kind that an editor is for */
const mayCreate = (editor: string) => {
  const kind = [...Object.values(billKinds), ...Object.values(recordKinds)].find((one) => one.editor === editor)
  return !kind || jurisdiction(`upms:${kind.rights}:index:create`)
}

/**
 * A bill that is entered, saved, sent for approval, made effective and rolled back.
 * A kind gives its blocks, how they are filled from the server's reply, and what a save sends of them.
 */
export abstract class BillEditor extends Editor implements BillHost {
  static view: Component = BillEditorView

  abstract kind: BillKind
  maps?: HeaderMaps
  /** Who the bill is with, and who handles it: `newCustomer()`, `newSupplier()` or `newHandler()`. Some have nobody. */
  client?: object
  /** Whoever completes a draft without a handler becomes its handler. */
  protected fillsHandler = false

  apply = new ApprovalRequest(this)
  approve = new ApprovalDecision(this)
  sms = new SmsDraft(this)
  attachments = new Attachments(() => this.kind.billType!)
  approver: ApproverRecord = { czlx: '' }

  /** A chooser has changed the customer or the supplier: what hangs on the old one must go. */
  isupdategys = false
  isOutdated = false
  /** The customer or the supplier when the page was last in front */
  protected before: Values = {}
  /** What is said when an address is wanted before there is a customer */
  customerHint = '请选择客户编码!'
  /** The delivery address may be typed as well as chosen. */
  shdzEdit = false
  /** What can be made of the bill once it is effective, the usual next step first */
  targets: FollowUp[] = []

  /** The lines and other rows of a save */
  protected abstract slaves(): Values

  get header() { return (this as Values)[this.kind.header] as BillHeader & Values }
  get id() { return this.header[this.kind.id] as string | number }
  get name() { return this.kind.name }
  protected get replyField() { return this.kind.record ?? 'bills' }
  protected get blocks(): object[] { return this.client ? [this.header, this.client] : [this.header] }

  get isDraft() { return this.header.lczt === draftOf(this.kind) }
  protected get isUnderReview() { return Boolean(this.kind.reviews) && this.header.lczt === underReview }
  protected get isChangeable() { return this.isDraft || this.isUnderReview }
  /** Whether the user may change whatever the bill says; under review only a part of it is open. */
  get fullyEditable() { return this.editable && this.isDraft }
  protected get openness() { return super.openness + Number(this.fullyEditable) }

  load(query: Query): unknown {
    const loading = super.load(query)
    // A bill that is loaded has the handler of the server, or none.
    for (const block of this.blank) if ('jsrId' in block) Object.assign(block, { jsr: unchosen, jsrId: '' })
    if (this.client && 'shdz' in this.client) this.loadSettings()
    return loading
  }

  /** What the company lets its staff do in this kind of bill */
  protected async loadSettings() {
    const reply = await post('shdz_eidt')
    if (reply.ok) this.letTypeAddress(reply.data.shdzEdit)
  }

  protected letTypeAddress(allowed: boolean) {
    this.shdzEdit = Boolean(allowed)
    if (!this.shdzEdit) return
    // An address that isn't chosen is an empty one now.
    for (const block of this.blank) if (block.shdz === unchosen) block.shdz = ''
    const client = this.client as Values
    if (client.shdz === unchosen) this.adjust(() => client.shdz = '')
  }

  show() {
    if (this.isOutdated && !this.verify_alter()) this.initialize(this.id)
    this.isOutdated = false
    if (!this.isupdategys) return
    this.isupdategys = false
    if (this.isDraft) this.counterpartChanged()
  }

  hide() { this.noteClient() }

  /** Who was cleared only to be chosen again is still the same. */
  private noteClient() {
    const { khbm, gysbm = khbm } = (this.client ?? {}) as Values
    if (sent(gysbm)) this.before = { ...this.client }
  }

  /** 关联单号: the bill that the rows came from */
  get linked(): unknown { return sent(this.header.gldh) }
  /** The fields of the customer or the supplier on which rows hang: with another value these go. */
  protected get tied(): string[] { return [] }
  /** The rows that would go, and what takes them away */
  protected get hanging(): readonly unknown[] { return [] }
  protected dropHanging() { return }

  /** The customer or the supplier is another one. Until the user lets the rows go, the old one stays. */
  protected counterpartChanged(): unknown {
    const client = this.client as Values
    const [before, chosen] = [this.before, { ...client }]
    if (this.tied.every((field) => chosen[field] === before[field])) return
    Object.assign(client, before)
    return this.replaceRows(chosen, client)
  }

  /** Takes new values into a block of the bill, and the rows that hang on it go for them, if the user agrees. */
  protected async replaceRows(values: Values, block: Values) {
    const { linked, hanging } = this
    if (hanging.length && !await agreesToReplace(hanging, linked)) return
    Object.assign(block, values)
    this.dropHanging()
  }

  protected request(id: string | number) { return post(billEndpoint(this.kind, 'infobyid'), this.reference(id)) }

  protected loaded(data: Values) {
    this.noteClient()
    const mine = (data.approver as ApproverRecord[] ?? []).find(({ ccUserId }) => ccUserId === session()?.userinfo.userId)
    this.approver = this.header.lczt === '待审批' && mine || { czlx: '' }
    // A panel for another state is about something that has happened already.
    this.apply.shown &&= this.isDraft
    this.approve.shown &&= this.header.lczt === '待审批'
    if (this.kind.billType && this.id) this.attachments.load(this.id, this.header.xtdh)
  }

  /** The lines of a loaded bill */
  protected linesIn(data: Values): unknown { return data[lineBlock(this.kind).reply] }

  /** How a load names the bill */
  protected reference(id: string | number): Values { return { [this.kind.askedBy ?? this.kind.id]: id } }

  /** The header and the counterpart of a loaded bill */
  protected takeHeader(record: Values) {
    const { maps, header, client } = this
    if (maps) {
      this.take(record)
      Object.assign(header, fromServer(maps.bills, record))
      if (client) Object.assign(client, fromServer(maps.client, record))
    } else this.take(record, ...this.blocks)
    if ('kdrq' in header) header.kdrq = formatDate(record.kdrq as string, 3)
    if (this.fillsHandler && this.isDraft && !record.jsr && client) Object.assign(client, newHandler())
  }

  /** The header of a save: every field of the blocks; kinds with a field map send by that. */
  protected master(): Values {
    const { maps, header, client = {} } = this
    if (maps) return { ...toServer(maps.bills, header), ...toServer(maps.client, client as Values) }
    return Object.fromEntries(Object.entries({ ...header, ...client }).map(([key, value]) => [key, sent(value)]))
  }

  body(): SaveBody { return { master: this.master(), slaves: this.slaves() } }

  /** A save leaves settlements out that nobody has touched. */
  protected wholeBody() {
    for (const part of Object.values(this)) if (part instanceof SettlementAccounts) part.saveinfo = part.existlist
    return this.body()
  }

  protected check(): boolean {
    return verifyinfo(this.kind, { ...this.header, ...this.client })
  }

  /** The id in the reply of a save */
  protected savedId(data: Values): string | number {
    const { id, saved } = this.kind
    return (saved ? data[saved] as Values : data)[id] as string | number
  }

  protected send(body: object) { return change(billEndpoint(this.kind, 'save'), body, this.wish) }

  protected adopt(data: Values) {
    const id = this.savedId(data)
    Object.assign(this.header, { [this.kind.id]: id })
    return id
  }

  async commit() {
    if (this.mustSave('请先保存信息！') || !await agreesToCommit(this.kind)) return
    return this.move('commit', remindinfo.titlesubmit)
  }

  rollback() { return this.move('rollback', remindinfo.titlerollback) }

  /** 提交 or 回退 was refused. */
  protected refused(title: string, error: string): Promise<unknown> { return alert(title, error) }

  protected move(operation: 'commit' | 'rollback', failed: string) {
    return this.act(async () => {
      if (!await this.isLatest()) return
      const reply = await change(billEndpoint(this.kind, operation), billReference(this.kind, this.id), new Wish(this))
      if (done(reply)) return this.arrive(remindinfo[`${operation}succeed`])
      // A refusal often means that somebody else was faster: the bill shows what they have done.
      await this.refused(failed, reply.error)
      await this.initialize(this.id)
    })
  }

  /** Reads the bill after a step and says into which state that has brought it; `told` if into none that is new, or none that can be read. */
  async arrive(told: string) {
    const { lczt } = this.header
    await this.initialize(this.id)
    toast(this.failure || this.header.lczt === lczt ? told : cameTo(this.header.lczt))
  }

  /** A step of the reviews, forth or back. What isn't saved would be lost by it. */
  protected review({ operation }: ReviewStep) {
    if (this.mustSave()) return
    return this.act(async () => {
      if (!await this.isLatest()) return
      const reply = await change(billEndpoint(this.kind, operation), { ids: this.id }, new Wish(this))
      toast(done(reply) ? remindinfo[`${operation}succeed`] : reply.error)
      await this.initialize(this.id)
    })
  }

  /** The steps of its reviews that the user may take now */
  private get reviews(): EditorAction[] {
    return reviewsOf(this.kind).filter(({ from, right }) => from === this.header.lczt && jurisdiction(right))
      .map((step) => ({ label: step.label, run: () => this.review(step), apart: step.takesBack }))
  }

  /** Whether the bill stands firmly enough for others to be made of it */
  protected get isSource() { return this.header.lczt === '生效' }
  /** The targets whose editors are there and that the user may create */
  protected get offeredTargets(): FollowUp[] {
    return this.isSource ? this.targets.filter(({ page }) => isBuilt(page) && mayCreate(page)) : []
  }
  /** What most bills of the kind lead to */
  protected get nextStep(): FollowUp | undefined { return this.offeredTargets[0] }

  /** 短信 about the bill, for kinds that have it */
  showMsg?(): unknown

  /** The menu of a saved bill: what can work in its present state */
  get more(): MenuAction[] {
    if (!this.id) return []
    const { showMsg } = this
    return [
      ...this.offeredTargets.map((target): MenuAction => ({ label: `生成${target.name}`, group: '生成', run: () => generate(this, target) })),
      ...showMsg ? [{ label: '发送短信', group: '其他' as const, run: showMsg }] : [],
    ]
  }

  async showMore() {
    const more = menuGroups.flatMap((name) => this.more.filter(({ group }) => group === name))
    const choice = await choose(more.map(({ label }) => label), undefined, more.map(({ group }) => group))
    if (choice !== undefined) return more[choice].run()
  }

  /** Whether a saved draft has all that it is for; until then no step is suggested. */
  protected get isComplete() { return true }

  protected get maySave() { return jurisdiction(saveRight(this.kind)) }
  /** The files change while the bill can be saved. */
  get mayAttach() { return !['生效', '待审批'].includes(this.header.lczt) && this.maySave }

  /**
   * The steps of a bill that can be changed, and 保存, which always has the last place. Most taps go to what comes next:
   * saving what isn't saved yet, then the step that leads on.
   */
  protected withSaving(steps: EditorAction[]): EditorAction[] {
    const next = this.id && !this.isAltered && this.isComplete ? steps.findLast(({ apart }) => !apart) : undefined
    return [...steps.map((step) => ({ ...step, main: step === next })), ...this.maySave ? [{ label: '保存', run: this.save, main: !next }] : []]
  }

  get actions(): EditorAction[] {
    const may = (operation: 'commit' | 'rollback') => !this.kind.reviews && jurisdiction(moveRight(this.kind, operation))
    const { reviews } = this
    if (this.header.lczt === '生效') {
      const { nextStep } = this
      return [
        ...may('rollback') ? [{ label: '回退', run: this.rollback, apart: true }] : [], ...reviews,
        ...nextStep ? [{ label: `生成${nextStep.name}`, run: () => generate(this, nextStep), main: true }] : [],
      ]
    }
    if (this.header.lczt === '待审批') {
      if (this.approver.czlx === '发起') return [{ label: '撤销申请', run: this.apply.repeal_apply, apart: true }]
      const decides = this.approver.czlx === '审批' && withTwin(this.kind).some((kind) => jurisdiction(decideRight(kind)))
      return decides ? [{ label: '审批处理', run: this.approve.onapprover, main: true }] : []
    }
    if (!this.isDraft) return this.isUnderReview ? this.withSaving(reviews) : []
    // A new bill has the buttons as well, though they ask for a save first: whoever taps 保存 twice must not find another one there.
    return this.withSaving([
      ...this.kind.bType && jurisdiction(askRight(this.kind)) ? [{ label: '申请', run: this.apply.onapply }] : [],
      ...may('commit') ? [{ label: '提交', run: this.commit }] : [],
      ...reviews,
    ])
  }
}
