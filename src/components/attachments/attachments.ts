import { remindinfo } from '@/shared/config/texts'
import type { AttachmentFile } from '@/shared/endpoints/blocks'
import { change, post, upload } from '@/core/request'
import { pickFiles, pickPictures } from '@/phone/files'
import { choose, toast } from '@/shell/feedback'
import { Model } from '@/shell/model'
import { Unanswered } from '@/shell/page'
import { untold } from '../figure'
import { compress } from './compress'
import { photograph } from './photograph'

const withAddress = (file: AttachmentFile, domain = file.domain ?? ''): AttachmentFile => ({ ...file, url: domain + file.url })

/** 附件: the files of a record, as the server keeps them. */
export class Attachments extends Model {
  files: AttachmentFile[] = []
  limit = 9
  /** How many files are on their way to the server */
  sending = 0
  /** The files of the record couldn't be read. */
  isFailed = false
  billId: string | number = ''
  /** The record whose files the server has told */
  private toldOf: string | number = ''
  /** The kind of record, as attachments know it */
  private billType: () => number
  private xtdh = ''
  private loads = 0

  constructor(billType: () => number) {
    super()
    this.billType = billType
  }

  get count() { return this.toldOf === this.billId ? this.files.length : untold }
  /** How many more files fit in, those on their way counted */
  get room() { return this.limit - this.files.length - this.sending }

  /** Shows the files of a record; a reply that a newer load has overtaken is dropped. */
  async load(billId: string | number, xtdh = '') {
    this.billId = billId
    this.xtdh = xtdh
    const load = ++this.loads
    const reply = await post('attachment_lilst', { billId, billType: this.billType() })
    if (load !== this.loads) return
    this.isFailed = !reply.ok
    if (!reply.ok) return
    this.files = (reply.data.info ?? []).map((file) => withAddress(file, reply.data.domain))
    this.toldOf = billId
  }

  reload() { return this.load(this.billId, this.xtdh) }

  /** Lets the user take or pick files and sends them at once. */
  async add() {
    if (!this.billId) return toast(remindinfo.savehint)
    const source = await choose(['拍照', '相册', '文件'], '添加附件')
    if (source === undefined) return
    const picked = await [photograph, pickPictures, pickFiles][source]()
    const { room } = this
    if (picked.length > room) toast(`最多只能添加${this.limit}个附件！`)
    await Promise.all(picked.slice(0, room).map(this.send))
  }

  /** Changes the files; when no answer comes, the server's list says what has become of it. */
  private async changing(work: () => Promise<unknown>) {
    try {
      await work()
    } catch (error) {
      if (!(error instanceof Unanswered)) throw error
      toast('网络不稳，请核对附件后再试。')
      await this.reload()
    }
  }

  async send(file: File) {
    this.sending++
    await this.changing(() => this.upload(file))
    this.sending--
  }

  private async upload(file: File) {
    const { billId, xtdh } = this
    const reply = await upload('attachment_upload', { file: await compress(file) }, { billId, billType: this.billType(), xtdh })
    if (!reply.ok) return toast(reply.error)
    // A load that ran meanwhile may have brought the file already.
    const isShown = this.files.some(({ attachmentId }) => attachmentId === reply.data.attachmentId)
    if (billId === this.billId && !isShown) this.files.push(withAddress(reply.data))
  }

  remove({ attachmentId }: AttachmentFile) {
    return this.changing(async () => {
      const reply = await change('attachment_remove', { ids: attachmentId })
      if (!reply.ok) return toast(reply.error || remindinfo.removefilefailing)
      this.files = this.files.filter((file) => file.attachmentId !== attachmentId)
    })
  }
}
