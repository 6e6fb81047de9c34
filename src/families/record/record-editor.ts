import { Attachments } from '@/components/attachments/attachments'
import { sent } from '@/shared/input'
import { recordEndpoint, recordRight, saveRight, type RecordKind } from '@/shared/record-kinds'
import { change, post, Wish } from '@/core/request'
import { jurisdiction } from '@/core/session'
import { checkRecord, verifyinfo } from '@/core/validator'
import type { Query } from '@/shell/page'
import { Editor, noOperations, type Values } from '../editor/editor'

/** A master record: a customer, a supplier, an employee, … It has no workflow: what is saved holds. */
export abstract class RecordEditor extends Editor {
  abstract kind: RecordKind
  attachments = new Attachments(() => this.kind.billType!)
  /** A saved record can serve as the draft of another one. */
  copies = false
  /** The record was shown to the alliance when it was read (同盟仓可查), and stays visible there. */
  tmEdit = false
  /** A chooser has asked for a new record and takes it as soon as it is saved. */
  private isForChooser = false

  get name() { return this.kind.name }
  get header() { return (this as Values)[this.kind.header] as Values }
  get id() { return this.header[this.kind.id] as string | number }
  get code() { return (this.kind.code ? this.header[this.kind.code] : '') as string }
  protected get replyField() { return this.kind.record }
  protected get blocks(): object[] { return [this.header] }
  /** All fields that a save sends */
  protected get record(): Values { return Object.assign({}, ...this.blocks) }

  load(query: Query): unknown {
    this.isForChooser = query.enterindex === '3'
    const reading = super.load(query)
    if (query.named && !query.id) this.begin(query.named)
    return reading
  }

  /** A new record begins with what a list was searched for in vain: a name, or the phone number of someone. */
  private begin(text: string) {
    const field = /^[\d-]{7,}$/.test(text) && 'lxdh' in this.header ? 'lxdh' : this.kind.named
    if (field) this.header[field] = text
  }

  protected request(id: string | number) {
    return post(recordEndpoint(this.kind, 'infobyid'), { [this.kind.askedBy ?? this.kind.id]: id })
  }

  protected fill(record: Values, _data: Values) { this.take(record, ...this.blocks) }

  protected loaded(_data: Values) {
    this.tmEdit = Boolean(this.header.tmkc)
    if (this.kind.billType) this.attachments.load(this.id, this.code)
  }

  body(): object {
    const fields = Object.entries(this.record)
      .map(([field, value]) => [field, this.kind.flat || typeof value === 'string' ? sent(value) : value])
    return this.kind.flat ? Object.fromEntries(fields) : { master: Object.fromEntries(fields) }
  }

  protected check() {
    const check = this.kind.screened ? verifyinfo : checkRecord
    return check(this.kind, this.record)
  }

  protected send(body: object) { return change(recordEndpoint(this.kind, this.id ? 'update' : 'create'), body, this.wish) }

  protected adopt(data: Values) {
    const id = data[this.kind.id] as string | number
    this.header[this.kind.id] = id
    return id
  }

  /** A chooser takes the record as the server has saved it; both this page and the chooser close then. */
  protected saved(data: Values) {
    super.saved(data)
    if (this.isForChooser) this.below?.choose(data)
  }

  /** Whether the user may change what the record began with: its opening balances and limits */
  get mayBalance() { return jurisdiction(recordRight(this.kind, 'balance')) }
  /** A copy still shows the files of its original, which aren't its own. */
  get mayChangeFiles() { return this.maySave && !(this.attachments.billId && !this.id) }
  get maySave() { return jurisdiction(saveRight(this.kind, !this.id)) }
  /** Who may not save has nothing to lose. */
  get unsaved() { return this.maySave ? super.unsaved : '' }

  /** Makes a new record of this one; it exists once it is saved. */
  copy() {
    const { id, code } = this.kind
    Object.assign(this.header, { [id]: '', ...code && { [code]: '' } })
    this.czrecord = noOperations()
    this.wish = new Wish()
  }

  get actions(): Editor['actions'] {
    if (!this.maySave) return []
    const save = { label: '保存', run: this.save, main: true }
    return this.copies ? [{ label: '复制', run: this.copy, later: true }, save] : [save]
  }
}
