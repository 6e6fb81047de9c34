import type { PunchRecord } from '@/shared/endpoints/attendance'
import { change, Wish } from '@/core/request'
import { Photos } from '@/families/dated-records/photos'
import { toast } from '@/shell/feedback'
import { Page } from '@/shell/page'
import { back } from '@/shell/stack'
import type Clock from './clock'

/** 外勤打卡: a punch from outside with a remark and photos, for the clock-in page below */
export default class FieldClock extends Page {
  title = '外勤打卡'
  data?: Clock = undefined
  imagelist = new Photos(this)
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

  get unsaved() { return this.dkbz || this.imagelist.list.length ? '外勤打卡还没有完成，离开后所填内容会丢失！' : '' }

  save() {
    return this.act(async () => {
      const clock = this.data!
      const punch = { ...clock.attendancejl(), dkbz: this.dkbz }
      const reply = await (this.imagelist.picked.length ? this.imagesave(punch) : this.noimagesave(punch))
      if (!reply.ok) return toast(reply.error)
      clock.succeed(reply.data)
      back()
    })
  }

  private noimagesave(upmsAttendance: PunchRecord) {
    return change('attendance_save', { iswq: 1, upmsAttendance, clocktitle: this.data!.clocktitle }, this.wish)
  }

  private imagesave(punch: PunchRecord) {
    return this.imagelist.send('attendance_saveimage', {
      upmsAttendance: encodeURIComponent(JSON.stringify(punch)), clocktitle: encodeURIComponent(this.data!.clocktitle), billType: 380,
    }, this.wish)
  }
}
