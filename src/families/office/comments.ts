import { remindinfo } from '@/shared/config/texts'
import type { AttachmentFile } from '@/shared/endpoints/blocks'
import type { Id } from '@/shared/id'
import { officeEndpoint, type OfficeKind } from '@/shared/office-kinds'
import { asDone, change, knowsChanges, Wish, type Reply } from '@/core/request'
import { session } from '@/core/session'
import { confirm, toast, wait } from '@/shell/feedback'
import { Model } from '@/shell/model'
import { actWithin, Unanswered, type Page } from '@/shell/page'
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
  private likeWish = new Wish()
  /** What was sent last */
  private said = ''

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
  get isgive() { return this.own(like, 0).length > 0 }
  get likeIcon() { return this.isgive ? 'good-job' : 'good-job-o' }
  get unsaved() { return this.plnr || this.photos.picked.length ? '评论还没有发送，离开后所写内容会丢失！' : '' }

  /** The comments of the user's own that say just this */
  private own(text: string, photos: number) {
    return this.list.filter((one) => one.isOwn && one.text === text && one.photos.length === photos).map(({ id }) => id)
  }

  /** Shows the comments that have come with the record. */
  fill(data: Values) {
    this.rows = data[this.host.kind.comment.list] as Values[] ?? []
    this.files = data.plimage as typeof this.files ?? []
    this.domain = String(data.domain ?? '')
    this.unfolded = this.rows.length > 0
  }

  private read() { return this.host.follow((_record, data) => this.fill(data)) }

  private act(work: () => Promise<unknown>) { return actWithin(this.host, work) }

  /** A wish to say something, or to take it back: it is done once other comments of the user's own say it than before. */
  private wishFor(text: string, photos: number) {
    const before = JSON.stringify(this.own(text, photos))
    return new Wish({
      look: async () => {
        if (!await this.read()) throw new Unanswered('没有收到服务器的答复，请检查网络后再试一次。')
        return JSON.stringify(this.own(text, photos)) === before ? undefined : asDone()
      },
    })
  }

  onclickpl() { this.isWriting = true }
  onrollbackpl() { this.isWriting = false }

  onsendplnr() {
    const { plnr, photos: { picked } } = this
    if (!plnr) return toast('请输入评论内容！')
    if (picked.length > mostPhotos) return toast(`上传失败！一次最多上传${mostPhotos}张。`)
    const said = `${picked.length} ${plnr}`
    // Another text takes the place of one that may have arrived, where the server can do that.
    if (!this.wish.isOpen || (said !== this.said && !knowsChanges())) this.wish = this.wishFor(plnr, picked.length)
    this.said = said
    return this.act(async () => {
      const reply = await this.send()
      if (!reply.ok) return toast(reply.error)
      this.plnr = ''
      this.photos.fill([])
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
    if (!this.likeWish.isOpen) this.likeWish = this.wishFor(like, 0)
    return this.act(async () => {
      const reply = await change(likes!, { [id]: value }, this.likeWish)
      toast(reply.ok ? '' : reply.error)
      if (reply.ok) await this.read()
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
