import { Attachments } from '@/components/attachments/attachments'
import type { Id } from '@/shared/id'
import { holdsId, officeEndpoint, officeRight, type OfficeKind } from '@/shared/office-kinds'
import { change, post } from '@/core/request'
import { jurisdiction, session } from '@/core/session'
import { checkRecord } from '@/core/validator'
import { setpushnumber } from '@/phone/badge'
import { Editor, type EditorAction, type Values } from '../editor/editor'
import { CommentThread } from './comments'

/** Whom a record is for, and who gets a copy: their names and their ids */
export const newAudience = () => ({ sjr: '', sjrId: '', cs: '', csId: '' })

/** A record among colleagues: its author writes it, others read it and say something about it. */
export abstract class OfficeEditor extends Editor {
  abstract kind: OfficeKind
  thread = new CommentThread(this)
  attachments = new Attachments(() => this.kind.billType!)
  /** 1 for whoever may change the record */
  isedit = 1

  get name() { return this.kind.name }
  get header() { return (this as Values)[this.kind.header] as Values }
  get id() { return this.header[this.kind.id] as Id }
  protected get replyField() { return this.kind.record }
  protected get blocks(): object[] { return [this.header] }
  protected get isChangeable() { return this.isedit === 1 }
  /** The record is only there to be read. */
  get isClosed() { return !this.isChangeable }

  protected request(id: Id) { return post(this.kind.load, { [this.kind.loadedBy ?? this.kind.id]: id }) }

  protected fill(record: Values, data: Values) {
    this.take(record, this.header)
    this.isedit = Number(data.isEdit)
  }

  protected loaded(data: Values) {
    this.thread.fill(data)
    if (data.pushNumer !== undefined) setpushnumber(data.pushNumer as number)
    if (this.kind.billType) this.attachments.load(this.id, String(this.header.xtdh ?? ''))
  }

  body(): object { return this.header }
  protected check(): boolean { return checkRecord(this.kind, this.header, true) }
  /** The comments go out as they came; they are no change of the record. */
  protected send(body: object) { return change(officeEndpoint(this.kind, 'save'), { ...body, comment: this.thread.rows }, this.wish) }
  protected adopt(data: Values) { return this.header[this.kind.id] = data[this.kind.id] as Id }

  get unsaved() { return super.unsaved || this.thread.unsaved }

  protected may(action: string) { return jurisdiction(officeRight(this.kind, action)) }
  get mayComment() { return !this.kind.comments || this.may(this.kind.comments) }
  get mayLike() { return Boolean(this.kind.likes) && this.may('index:fabulous') }
  /** The input for comments has taken the place of the buttons; who can't change the record always has it. */
  get isCommenting() { return this.mayComment && (this.thread.isWriting || !this.isChangeable) }

  /** Whether the record is for the user, themselves or as a copy */
  protected get isAddressed() {
    const userId = session()?.userinfo.userId ?? 0
    return [this.header.sjrId, this.header.csId].some((ids) => holdsId(ids, userId))
  }

  protected get saving(): EditorAction[] { return this.may(this.kind.saves) ? [{ label: '保存', run: this.save, main: true }] : [] }

  get actions(): EditorAction[] {
    if (this.isCommenting) return []
    return [
      ...this.mayLike ? [{ label: '点赞', icon: this.thread.likeIcon, run: this.thread.onclickassist, later: true }] : [],
      ...this.mayComment ? [{ label: '评论', run: this.thread.onclickpl, later: true }] : [],
      ...this.isChangeable ? this.saving : [],
    ]
  }
}
