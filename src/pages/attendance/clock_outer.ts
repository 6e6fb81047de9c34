import { compress } from '@/components/attachments/compress'
import { photograph } from '@/components/attachments/photograph'
import type { PunchRecord } from '@/core/endpoints/attendance'
import { change, upload, Wish } from '@/core/request'
import { pickPictures } from '@/phone/files'
import { choose, toast } from '@/shell/feedback'
import { Page } from '@/shell/page'
import { back } from '@/shell/stack'
import type Clock from './clock'

interface Photo {
  file: File
  /** Where the page finds it */
  url: string
}

/** 外勤打卡: a punch from outside with a remark and photos, for the clock-in page below */
export default class FieldClock extends Page {
  title = '外勤打卡'
  data?: Clock = undefined
  imagelist: Photo[] = []
  dkbz = ''
  private wish = new Wish()

  load() {
    // Opened by its address alone, there is no punch to complete.
    if (!this.below?.attendancejl) return back()
    this.data = this.below
  }

  /** Only what the camera sees now counts. */
  get sspz() { return Boolean(this.data?.group && this.data.group.sspz) }

  /** What the group asks for with a punch from outside */
  get needsRemark() { return Boolean(this.data?.group && this.data.group.dkxbz) }
  get needsPhoto() { return Boolean(this.data?.group && this.data.group.dkxpz) }

  private async source(): Promise<File[]> {
    const source = this.sspz ? 0 : await choose(['拍照', '相册'], '添加照片')
    if (source === undefined) return []
    return source === 1 ? pickPictures() : photograph()
  }

  async onimage() {
    const taken = await this.source()
    // The punch waits for them.
    return this.act(async () => {
      const files = await Promise.all(taken.map(compress))
      this.imagelist.push(...files.map((file) => ({ file, url: URL.createObjectURL(file) })))
    })
  }

  dlimage(photo: Photo) {
    URL.revokeObjectURL(photo.url)
    this.imagelist = this.imagelist.filter(({ url }) => url !== photo.url)
  }

  save() {
    return this.act(async () => {
      const clock = this.data!
      const punch = { ...clock.attendancejl(), dkbz: this.dkbz }
      const reply = await (this.imagelist.length ? this.imagesave(punch) : this.noimagesave(punch))
      if (!reply.ok) return toast(reply.error)
      clock.succeed(reply.data)
      back()
    })
  }

  private noimagesave(upmsAttendance: PunchRecord) {
    return change('attendance_save', { iswq: 1, upmsAttendance, clocktitle: this.data!.clocktitle }, this.wish)
  }

  private imagesave(punch: PunchRecord) {
    const files = Object.fromEntries(this.imagelist.map(({ file }, index) => [`image${index}`, file]))
    return upload('attendance_saveimage', files, {
      upmsAttendance: encodeURIComponent(JSON.stringify(punch)), clocktitle: encodeURIComponent(this.data!.clocktitle),
      billType: 380, filenumer: this.imagelist.length,
    }, this.wish)
  }
}
