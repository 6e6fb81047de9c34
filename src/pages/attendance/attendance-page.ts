import type { Id } from '@/shared/id'
import { LeaveOnBack } from '@/core/logout'
import { session } from '@/core/session'
import { Page, type Query } from '@/shell/page'

/** A page with the bar of the attendance pages */
export abstract class AttendancePage extends Page {
  /** An account for attendance only: its pages with the bar are first pages, and the back key logs out. */
  kq = Boolean(session()?.kq)
  /** "1" own statistics only, "2" those of the team as well */
  statisticstype = '1'
  /** The user's attendance group; 0 without one */
  groupid: Id = 0
  private leaving = new LeaveOnBack()

  load({ statisticstype = '1', groupid = '0' }: Query): unknown {
    Object.assign(this, { statisticstype, groupid })
    return
  }

  backPress() { return this.kq && this.leaving.press() }
}
