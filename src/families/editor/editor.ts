import { remindinfo } from '@/shared/config/texts'
import { deepCopy } from '@/shared/copy'
import { isEmpty } from '@/shared/field-maps'
import type { OperationRecord } from '@/shared/header'
import type { Requirements } from '@/shared/requirements'
import { isKeeper } from '@/core/edited-rows'
import { isOutdated, knowsChanges, seenOf, Wish, type Reply, type Seen } from '@/core/request'
import { alert, toast } from '@/shell/feedback'
import { Page, Unanswered, type Query } from '@/shell/page'
import { putOn, wantsNewer } from './newer'
import { withoutStored } from './stored'

export type Values = Record<string, unknown>

export const noOperations = (): OperationRecord => ({ cjr: '', cjsj: '', xgr: '', xgsj: '' })

/** What is said when nobody knows whether a save has happened. The next one takes its place where the server knows repeated changes. */
export const unansweredSave = (name: string, error: Unanswered) =>
  knowsChanges() ? error.message : `没有收到服务器的答复。${name}可能已经保存，请先在列表中查看。`

/** How long nobody else will have changed a record that was just read, where only reading it again could tell */
const minute = 60_000

export interface EditorAction {
  label: string
  icon?: string
  run: () => unknown
  /** The button to which most taps go */
  main?: boolean
  /** Takes something back: it stands above, away from what is tapped quickly. */
  apart?: boolean
  /** Only a saved record can take it. Until then the button keeps its place, or 保存 would stand there. */
  later?: boolean
}

/** A record of the server that is read by its id, changed and saved. */
export abstract class Editor extends Page {
  czrecord = noOperations()
  /** Why the record couldn't be read; nothing can be saved until it is. */
  failure = ''
  /** The server has a record that this page doesn't show yet. */
  reading = false
  savedText: string = remindinfo.savesucceed
  /** Whether something was unsaved when the screen last looked */
  isAltered = false
  /** What the user wants to be saved: whatever they type between two tries, it is saved once. */
  protected wish = new Wish()

  /** What a save would have sent when the record was last read */
  protected savedBody = ''
  /** The blocks of a new record */
  protected blank: Values[] = []
  private reads = 0
  /** The blocks as they were read, and when that was */
  private readBlocks: Values[] = []
  private readAt = 0
  private wanted: string | number = ''

  /** What a save asks for */
  kind?: Requirements
  abstract readonly name: string
  /** Empty until the server has the record */
  abstract readonly id: string | number
  /** The field of the server's reply that holds the record */
  protected abstract readonly replyField: string
  /** The blocks of fields that a load fills */
  protected abstract readonly blocks: object[]
  abstract body(): object
  /** What can be done in the present state */
  abstract readonly actions: EditorAction[]

  protected abstract request(id: string | number): Promise<Reply<unknown>>
  /** Shows a record; `data` is the whole reply. */
  protected abstract fill(record: Values, data: Values): void
  protected abstract send(body: object): Promise<Reply<unknown>>
  /** Gives the record the id that a save has answered with, and returns it. */
  protected abstract adopt(data: Values): string | number
  /** Whether the record may be saved; says why not. */
  protected abstract check(): boolean

  get heading() { return (this.id || this.reading || this.failure ? '编辑' : '新增') + this.name }
  /** Whether the record can be changed at all, as far as its state says */
  protected get isChangeable() { return true }
  /** What the page is about. Everything that the user may do follows from it. */
  get stage(): 'failed' | 'reading' | 'acting' | 'closed' | 'open' {
    if (this.failure) return 'failed'
    if (this.reading) return 'reading'
    if (this.busy) return 'acting'
    return this.isChangeable ? 'open' : 'closed'
  }
  /** Whether the page has what it is about: a new record, or one that was read */
  get isThere() { return !this.failure && (Boolean(this.id) || !this.reading) }
  /** Whether the user may change the record. The screen sees to it that nothing is typed during an action, when it would be lost. */
  get editable() { return this.isThere && this.isChangeable }
  /** How much of it can be changed: what was typed into an open record doesn't fit one that has been closed since. */
  protected get openness() { return Number(this.isChangeable) }
  /** The version that the user has seen: a change of a newer one is refused. */
  get seen(): Seen | undefined { return seenOf([[this.id, this.czrecord.xgsj]]) }

  load({ id }: Query): unknown {
    this.blank = deepCopy(this.blocks) as Values[]
    this.savedBody = JSON.stringify(this.body())
    if (id) return this.initialize(id)
    return
  }

  /** Reads the record; a reply that a newer read has overtaken is dropped. */
  async initialize(id: string | number) {
    const read = ++this.reads
    this.wanted = id
    this.reading = true
    const reply = await this.request(id)
    if (read !== this.reads) return
    this.reading = false
    const data = (reply.ok && reply.data || {}) as Values
    const record = data[this.replyField] as Values | undefined
    // Without its record the page would save a new one.
    this.failure = record ? '' : reply.ok ? `${this.name}不存在！` : reply.error || '加载失败'
    if (!record) return
    this.blocks.forEach((block, index) => Object.assign(block, deepCopy(this.blank[index])))
    this.fill(record, data)
    this.loaded(data)
    // What is typed from now on is another wish.
    this.wish.end()
    this.savedBody = JSON.stringify(this.body())
    this.readBlocks = deepCopy(this.blocks) as Values[]
    this.readAt = Date.now()
  }

  /** What follows a load, whatever the record is */
  protected loaded(_data: Values) { return }

  /** Changes the record without the user: what they have changed stays unsaved, and nothing else becomes so. */
  protected adjust(change: () => void) {
    const isSaved = !this.verify_alter()
    change()
    if (isSaved) this.savedBody = JSON.stringify(this.body())
  }

  /** Reads the record again and takes some of it, while the user goes on editing; false when it couldn't be read. */
  async follow(take: (record: Values, data: Values) => void): Promise<boolean> {
    const { record, data } = await this.readAgain()
    if (record) this.adjust(() => take(record, data))
    return Boolean(record)
  }

  /** Tries again to read a record that couldn't be read. */
  retry() { return this.initialize(this.wanted) }

  /** Copies the fields of a record that the page has as well; empty ones leave the page's own. */
  protected take(record: Values, ...blocks: object[]) {
    for (const block of blocks as Values[])
      for (const field of Object.keys(block)) if (!isEmpty(record[field])) block[field] = record[field]
    for (const field of Object.keys(this.czrecord) as (keyof OperationRecord)[]) this.czrecord[field] = String(record[field] ?? '')
  }

  /** Whether a save would send anything else than the server has. After one without an answer nobody knows what that is. */
  verify_alter(): boolean { return this.wish.isOpen || JSON.stringify(this.body()) !== this.savedBody }

  get unsaved() { return this.isChangeable && !this.reading && !this.failure && this.verify_alter() ? `${this.name}还没有保存，离开后所填内容会丢失！` : '' }

  mustSave(hint: string = remindinfo.savehint): boolean {
    const must = !this.id || this.verify_alter()
    if (must) toast(hint)
    return must
  }

  save() {
    if (this.stage !== 'open' || !this.check()) return
    return this.act(async () => {
      if (!await this.isLatest()) return
      const body = this.body()
      Object.assign(this.wish, { seen: this.seen, look: () => this.leaveOutStored(body) })
      const reply = await this.send(body)
      if (!reply.ok) return isOutdated(reply) ? this.outdated(reply.error) : toast(reply.error)
      // From now on this is that record, whatever becomes of reading it: a second save must not make a second one.
      const id = this.adopt(reply.data as Values)
      this.czrecord.xgsj = ''
      this.saved(reply.data as Values)
      await this.initialize(id)
    })
  }

  /** The record as the server has it now, with the whole reply */
  private async readAgain(): Promise<{ record?: Values, data: Values, error: string }> {
    const reply = await this.request(this.id)
    const data = (reply.ok && reply.data || {}) as Values
    return { data, record: data[this.replyField] as Values | undefined, error: reply.ok ? `${this.name}不存在！` : reply.error }
  }

  /** Leaves out of a further try of a save what an earlier one has stored after all. */
  private async leaveOutStored(body: object): Promise<undefined> {
    if (!this.id) return
    const { record, data, error } = await this.readAgain()
    if (!record) throw new Unanswered(error)
    const stored = new (this.constructor as new () => this)()
    stored.fill(record, data)
    withoutStored(body, stored.wholeBody(), JSON.parse(this.savedBody))
  }

  /**
   * Whether the user still sees the latest version; else they are asked what is to become of theirs. A server that knows
   * changes refuses by itself; for others, one that was read a while ago is compared before it is saved or sent on.
   */
  async isLatest(): Promise<boolean> {
    const { id, czrecord: { xgsj }, wish, readAt } = this
    if (!id || !xgsj || wish.isOpen || knowsChanges() || Date.now() - readAt < minute) return true
    const { record } = await this.readAgain()
    if (!record || String(record.xgsj) === xgsj) return true
    await this.outdated(`${record.xgr}已修改过，请查看最新内容后再操作！`)
    return false
  }

  /** Somebody else has changed the record. What was typed stays as it is until the user wants to see theirs. */
  protected async outdated(error: string) {
    if (!this.verify_alter()) {
      await alert(`${this.name}已被修改`, error)
      return this.initialize(this.id)
    }
    if (!await wantsNewer(this.name, error)) return
    const [putBack, before] = [this.keepTyped(), this.openness]
    await this.initialize(this.id)
    if (this.failure) return
    if (this.openness >= before) putBack()
    else toast(`${this.name}的状态已改变，您填写的内容没有保存！`)
  }

  /** Keeps what was typed while the record is read anew, and gives what puts it back. */
  protected keepTyped(): () => void {
    const [typed, before] = [deepCopy(this.blocks) as Values[], this.readBlocks]
    const parts = Object.values(this).filter(isKeeper).map((part) => part.keepTyped())
    return () => {
      this.blocks.forEach((block, index) => putOn(block as Values, typed[index], before[index] ?? {}))
      for (const putBack of parts) putBack()
    }
  }

  /** What a save would send if it sent all that the record has */
  protected wholeBody(): object { return this.body() }

  /** What has become of a saved record can be read; what is typed stays, and the next save takes the place of this one. */
  protected async unanswered(error: Unanswered) {
    if (this.id && !this.verify_alter()) {
      await this.initialize(this.id)
      if (!this.failure) toast('网络不稳，已重新读取，请以当前内容为准。')
      return
    }
    // A saved record is compared with what the server has before the next try.
    toast(this.id ? error.message : unansweredSave(this.name, error))
  }

  protected saved(_data: Values) { toast(this.savedText) }
}
