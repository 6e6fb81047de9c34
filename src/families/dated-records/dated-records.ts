import { remindinfo } from '@/shared/config/texts'
import { formatDate } from '@/shared/dates'
import type { Endpoint } from '@/shared/endpoints'
import type { RecordPhoto } from '@/shared/endpoints/after-sales'
import { fromServer, toServer, type Pair } from '@/shared/field-maps'
import type { Id } from '@/shared/id'
import { unchosen } from '@/shared/input'
import { asDone, change, isOutdated, seenOf, Wish } from '@/core/request'
import { session } from '@/core/session'
import { checkRecord } from '@/core/validator'
import { confirm, toast } from '@/shell/feedback'
import { Model } from '@/shell/model'
import { actWithin, Unanswered } from '@/shell/page'
import type { BillHost } from '../bill/host'
import type { Values } from '../editor/editor'
import { putOn, wantsNewer } from '../editor/newer'
import { Photos, type Photo } from './photos'

/** What was talked about or done on a day, how far things are, and when they go on */
export interface DatedRecord {
  id: Id
  rowno: number | ''
  day: string | number
  /** 联系人 and 联系方式 */
  lxr: string
  lxfs: string
  note: string
  progress: string
  next: string
  /** 经手人 */
  jsr: string
  photos: Photo[]
  /** When it was last changed */
  xgsj: string
}

const newRecord = (): DatedRecord => ({ id: '', rowno: '', day: '', lxr: '', lxfs: '', note: '', progress: unchosen, next: unchosen, jsr: '', photos: [], xgsj: '' })

/** The bill that the records belong to */
interface RecordHost extends BillHost {
  client?: object
  header: Values
  /** Reads the bill again and takes some of it; what the user is editing stays. False when it couldn't be read. */
  follow(take: (record: Values, data: Values) => void): Promise<boolean>
}

const versionOf = ({ id, xgsj }: DatedRecord) => seenOf([[id, xgsj]])

const dayOf = ({ day }: DatedRecord) => String(formatDate(day, 3)).slice(0, 10)

/** The records of a reply with their photos; `fields` says how the server names theirs. */
export function recordsIn(data: Values, reply: { records: string, photos?: string }, fields: Pair[]): DatedRecord[] {
  const photos = (reply.photos && data[reply.photos] || []) as RecordPhoto[]
  const rows = data[reply.records] as Values[] | undefined ?? []
  return rows.map((row, index) => {
    const record = { ...newRecord(), rowno: index + 1, ...fromServer(fields, row), xgsj: String(row.xgsj ?? '') }
    const own = photos.filter(({ billId }) => String(billId) === String(record.id))
    return { ...record, photos: own.map(({ attachmentId: id, url }) => ({ id, url: `${data.imgurl ?? ''}${url}` })) }
  })
}

const unread = '没有收到服务器的答复，请检查网络后再试一次。'

/** Records under their days */
export function byDay(records: DatedRecord[]): { time: string, rows: DatedRecord[] }[] {
  const times = [...new Set(records.map(dayOf))]
  return times.map((time) => ({ time, rows: records.filter((record) => dayOf(record) === time) }))
}

/** What the user has typed of a record */
const typedIn = ({ lxr, lxfs, note, progress, next }: DatedRecord) => JSON.stringify([lxr, lxfs, note, progress, formatDate(next, 3)].map((text) => String(text).trim()))

/**
 * Records of a saved bill that are entered in a panel, with photos, and are saved and deleted one by one, at once.
 * A page holds them as a field, fills them when it is loaded (`this.record.fill(data)`), adds their `unsaved` to its own,
 * and draws them with `DatedRecordsSection`. A kind names its fields, labels and endpoints.
 */
export abstract class DatedRecords extends Model {
  abstract name: string
  /** How the server names the fields of a record */
  abstract fields: Pair[]
  /** What every record needs, in the order in which it is missed; `progress` also names the list of its options. */
  abstract labels: { note: string, progress: string, next: string }
  abstract endpoints: { save: Endpoint, saveWithPhotos?: Endpoint, remove: Endpoint }
  /** Where the reply of a load holds the records, and their photos */
  abstract reply: { records: string, photos?: string }
  /** Fields of the header that the server keeps by the latest record */
  headerFields: string[] = []
  /** A deletion is asked about first. */
  asks = false

  list: DatedRecord[] = []
  /** The record in the panel */
  draft = newRecord()
  photos = new Photos(this, this.forget)
  shown = false
  protected host: RecordHost
  private wish = new Wish()
  /** The record that the panel was opened with */
  private opened = newRecord()

  constructor(host: RecordHost) {
    super()
    this.host = host
  }

  private get isTyped() { return typedIn(this.draft) !== typedIn(this.opened) || this.photos.picked.length > 0 }
  get unsaved() { return this.isTyped ? `${this.name}还没有保存，离开后所填内容会丢失！` : '' }

  /** Shows the records of a loaded bill. */
  fill(data: Values) { this.list = recordsIn(data, this.reply, this.fields) }

  /** Reads the records again; false when that wasn't possible. */
  private read() {
    return this.host.follow((record, data) => {
      for (const field of this.headerFields) this.host.header[field] = record[field] ?? ''
      this.fill(data)
    })
  }

  act<T>(work: () => Promise<T>) { return actWithin(this.host, work) }

  /** Puts a record into the panel. */
  private take(record: DatedRecord, picked: Photo[] = []) {
    this.draft = { ...record }
    this.photos.fill([...record.photos, ...picked])
    this.opened = record
    this.wish = new Wish({ seen: versionOf(record) })
  }

  /** What a new record begins with: whom the bill names, and who is writing */
  protected begun(): Partial<DatedRecord> {
    const { lxr = '', lxdh: lxfs = '' } = (this.host.client ?? {}) as { lxr?: string, lxdh?: string }
    return { lxr, lxfs, jsr: session()?.userinfo.realname ?? '' }
  }

  /** One that was begun and not saved is still there. */
  add() {
    const { khbm } = (this.host.client ?? {}) as { khbm?: string }
    if (khbm === unchosen) return toast('请先选择客户编码！')
    if (this.host.mustSave('请先保存信息！')) return
    if (this.draft.id || !this.isTyped) this.take({ ...newRecord(), ...this.begun() })
    this.shown = true
  }

  async edit(record: DatedRecord) {
    const isOpen = this.draft.id === record.id
    if (this.isTyped && !isOpen && !await confirm(remindinfo.title, `另一条${this.name}还没有保存，要放弃所填内容吗？`)) return
    if (!this.isTyped || !isOpen) this.take(record)
    this.shown = true
  }

  /** Whether the record in the panel can be saved; says why not. */
  protected check(): boolean {
    const { note, progress, next } = this.labels
    return checkRecord({ required: `note ${note}, progress ${progress}, next ${next}` }, this.draft)
  }

  save() {
    if (!this.check()) return
    return this.act(async () => {
      if (!await this.wish.known()) {
        this.wish.look = this.arrival()
        const reply = await this.send()
        if (!reply.ok) return isOutdated(reply) ? this.outdated(reply.error) : toast(reply.error)
      }
      this.shown = false
      this.take(newRecord())
      toast(await this.read() ? remindinfo.savesucceed : `${this.name}已经保存，但没有重新读取，请检查网络。`)
    })
  }

  /** Somebody else has changed the record in the panel. */
  private async outdated(error: string) {
    if (!await wantsNewer(this.name, error)) return
    const { draft: typed, opened: before } = this
    if (!await this.read()) throw new Unanswered(unread)
    const newer = this.list.find(({ id }) => id === typed.id)
    if (!newer) return toast(`${this.name}不存在或已被删除！`)
    this.take(newer, this.photos.list.filter(({ file }) => file))
    putOn(this.draft, typed, before)
  }

  /** How to find out later whether the save that is about to be sent has been done. What was typed since then is all that is left to be saved. */
  private arrival() {
    const [text, photos, known] = [typedIn(this.draft), [...this.photos.list], new Set(this.list.map(({ id }) => id))]
    return async () => {
      if (!await this.read()) throw new Unanswered(unread)
      const stored = this.list.find((one) => typedIn(one) === text && one.photos.length === photos.length && (one.id === this.draft.id || !known.has(one.id)))
      if (!stored) return
      const { id, rowno, day, xgsj } = stored
      Object.assign(this.draft, { id, rowno, day, xgsj })
      this.photos.list = [...stored.photos, ...this.photos.list.filter((photo) => !photos.includes(photo))]
      this.opened = stored
      return this.isTyped ? undefined : asDone()
    }
  }

  /** The record as a save sends it */
  protected master(): Values {
    return toServer(this.fields, { ...this.draft, rowno: this.draft.rowno || this.list.length + 1 }, () => '')
  }

  private send() {
    const { endpoints: { save, saveWithPhotos }, host: { kind, id, header }, photos, wish } = this
    if (!saveWithPhotos || !photos.picked.length) return change(save, { [kind.id]: id, master: this.master() }, wish)
    return photos.send(saveWithPhotos, {
      billId: id, billType: kind.billType!, xtdh: String(header.xtdh ?? header.khbm), [kind.id]: id, master: encodeURI(JSON.stringify(this.master())),
    }, wish)
  }

  async remove(record: DatedRecord) {
    if (this.asks && !await confirm(remindinfo.title, remindinfo.del)) return
    return this.act(async () => {
      const reply = await change(this.endpoints.remove, { [this.host.kind.id]: this.host.id, master: record.id }, { seen: versionOf(record) })
      toast(reply.ok ? remindinfo.delsucceed : reply.error)
      // A server that doesn't take the photos along is told to; others have nothing left to do.
      if (reply.ok && record.photos.length) await change('attachment_remove', { ids: record.photos.map(({ id }) => id).join('-') })
      await this.read()
    })
  }

  /** A photo that was deleted in the panel is gone from its record as well. */
  private forget({ id }: Photo) {
    for (const record of this.list) record.photos = record.photos.filter((photo) => photo.id !== id)
  }
}
