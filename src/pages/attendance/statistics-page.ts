import type { AttendancePerson, AttendanceStatistics } from '@/shared/endpoints/attendance'
import { post } from '@/core/request'
import { toast } from '@/shell/feedback'
import { Page, type Query } from '@/shell/page'
import { back } from '@/shell/stack'

/** A page behind the figures of 打卡统计. It shows the statistics of the page below it, until another month is chosen. */
export abstract class StatisticsPage extends Page {
  year = 0
  month = 0
  day = 0
  /** Those of the page below, until another month is chosen */
  statistics: Partial<AttendanceStatistics> = {}
  /** Whose months are asked for: 1 the user's own, 2 those of the team */
  protected scope: 1 | 2 = 2

  load(_query: Query) {
    const { statistics, year, month, day } = this.below ?? {}
    // After a reload of the browser there is nothing below: the way begins there anew.
    if (!statistics) return back()
    Object.assign(this, { statistics, year, month, day })
  }

  /** The address of someone's picture; empty without one */
  pictureOf({ avatar }: AttendancePerson) { return avatar ? `${this.statistics.imgurl}${avatar}` : '' }

  /** The date and its figures change together: a month that can't be loaded leaves both. */
  chooseDate(year: number, month: number, day = this.day) {
    if (year === this.year && month === this.month) {
      this.day = day
      return
    }
    return this.act(async () => {
      const groupid = this.statistics.group?.id ?? 0
      const reply = await post('attendance_statisticslist', { type: this.scope, year, month, groupid })
      if (!reply.ok) return toast(reply.error)
      Object.assign(this, { statistics: reply.data, year, month, day })
    })
  }
}
