import { remindinfo } from '@/shared/config/texts'
import type { AttachmentFile } from '@/shared/endpoints/blocks'
import type { Id } from '@/shared/id'
import { officeEndpoint, type OfficeKind } from '@/shared/office-kinds'
import { change, Wish, type Reply } from '@/core/request'
import { session } from '@/core/session'
import { confirm, toast, wait } from '@/shell/feedback'
import { Model } from '@/shell/model'
import { Unanswered, type Page } from '@/shell/page'
import { Photos } from '../dated-records/photos'
import type { Values } from '../editor/editor'

interface Comment {
  id: Id
  /** Who wrote it */
  name: string
  time: string | number
  text: string
  isOwn: boolean
  photos: string[]
}

/** The record that is talked about */
interface Discussed extends Pick<Page, 'act'> {
  kind: OfficeKind
  id: Id
  /** Reads the record again and takes some of it; what the user is editing stays. */
  follow(take: (record: Values, data: Values) => void): Promise<boolean>
}

/** A like is a comment with this text. */
const like = '点赞'
const mostPhotos = 30

/** 评论信息: what colleagues say about a record. Nothing that is being typed there is ever lost for it. */
export class CommentThread extends Model {
  /** The comments as the server names them */
  rows: Values[] = []
  private files: (AttachmentFile & { billId: Id })[] = []
  private domain = ''
  /** The comments are unfolded. */
  unfolded = false

  /** The text being written */
  plnr = ''
  photos: Photos
  /** The input is open in place of the buttons. */
  isWriting = false
  private host: Discussed
  private wish = new Wish()
  /** What was sent without an answer, with how many of it there were before */
  private doubts = new Map<string, number>()

  constructor(host: Discussed) {
    super()
    this.host = host
    this.photos = new Photos(host)
  }

  get list(): Comment[] {
    const { id, name, userId, time, text } = this.host.kind.comment
    return this.rows.map((row) => ({
      id: row[id] as Id, name: row[name] as string, time: row[time] as string, text: row[text] as string,
      isOwn: String(row[userId]) === String(session()?.userinfo.userId),
      photos: this.files.filter(({ billId }) => String(billId) === String(row[id])).map(({ url }) => this.domain + url),
    }))
  }

  /** The user likes the record. */
  get isgive() { return this.count(like, 0) > 0 }
  get likeIcon() { return this.isgive ? 'good-job' : 'good-job-o' }
  get unsaved() { return this.plnr || this.photos.picked.length ? '评论还没有发送，离开后所写内容会丢失！' : '' }

  /** How many comments of the user's own say just this */
  private count(text: string, photos: number) {
    return this.list.filter((one) => one.isOwn && one.text === text && one.photos.length === photos).length
  }

  /** Shows the comments that have come with the record. */
  fill(data: Values) {
    this.rows = data[this.host.kind.comment.list] as Values[] ?? []
    this.files = data.plimage as typeof this.files ?? []
    this.domain = String(data.domain ?? '')
    this.unfolded = this.rows.length > 0
  }

  private read() { return this.host.follow((_record, data) => this.fill(data)) }

  /** One change at a time. Without an answer everything stays as it is, to be tried again. */
  private act(work: () => Promise<unknown>) {
    return this.host.act(async () => {
      try {
        await work()
      } catch (error) {
        if (!(error instanceof Unanswered)) throw error
        toast(error.message)
      }
    })
  }

  /** Changes how often the user has said something, once: after a lost reply it looks first whether that has happened. */
  private async once(text: string, photos: number, send: () => Promise<Reply<unknown>>): Promise<boolean> {
    const said = `${photos} ${text}`
    const before = this.doubts.get(said)
    if (before !== undefined && !await this.read()) throw new Unanswered()
    const count = this.count(text, photos)
    if (before === undefined || before === count) {
      this.doubts.set(said, count)
      const reply = await send()
      this.doubts.delete(said)
      toast(reply.ok ? '' : reply.error)
      return reply.ok
    }
    this.doubts.delete(said)
    return true
  }

  onclickpl() { this.isWriting = true }
  onrollbackpl() { this.isWriting = false }

  onsendplnr() {
    const { plnr, photos: { picked } } = this
    if (!plnr) return toast('请输入评论内容！')
    if (picked.length > mostPhotos) return toast(`上传失败！一次最多上传${mostPhotos}张。`)
    return this.act(async () => {
      if (!await this.once(plnr, picked.length, this.send)) return
      this.plnr = ''
      this.photos.fill([])
      this.wish = new Wish()
      // Several comments in a row are usual where work is handed over.
      this.isWriting = this.host.kind.header === 'task'
      toast(await this.read() ? '发表成功！' : '发表成功，但没有重新读取，请检查网络。')
    })
  }

  private send(): Promise<Reply<unknown>> {
    const { host: { kind, id }, photos, plnr, wish } = this
    if (photos.picked.length) return wait('上传中', photos.send('task_saveplimage', { billId: id, billType: 350 }, wish, { plnr }))
    return change(officeEndpoint(kind, 'savepl'), { [kind.commentedBy ?? kind.id]: id, [kind.comment.text]: plnr }, wish)
  }

  /** Likes the record, or takes that back. */
  onclickassist() {
    const { kind: { id, likes }, id: value } = this.host
    return this.act(async () => {
      if (await this.once(like, 0, () => change(likes!, { [id]: value }, new Wish()))) await this.read()
    })
  }

  async pldel(comment: Comment) {
    if (!await confirm(remindinfo.title, remindinfo.delpl)) return
    return this.act(async () => {
      const reply = await change(officeEndpoint(this.host.kind, 'delpl'), { id: comment.id })
      if (!reply.ok) return toast(reply.error)
      const { id } = this.host.kind.comment
      this.rows = this.rows.filter((row) => row[id] !== comment.id)
    })
  }
}
