/*
 * Lists slips for leave on the shared base for bills, and hands two values on between the
 * attendance pages. The back key is the special part: the base class gets it first, and for an
 * attendance account what it leaves over goes to an object that counts presses until the user is
 * signed out.
 */
import { choice, dates, department, dictionary, employee, organisation, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import { formatDate } from '@/shared/dates'
import type { Id } from '@/shared/id'
import type { Leave } from '@/shared/kinds/leave'
import { LeaveOnBack } from '@/core/logout'
import { session } from '@/core/session'
import { BillList } from '@/families/list/bill-list'
import type { Query } from '@/shell/page'
import { positionOf } from './slip'

/**
 * The method of the same name in the class calls this one: a bare day there means this function,
 * since methods are reached through this.
 */
const day = (date: string) => formatDate(date, 3)

/** 请假条列表 */
export default class LeaveList extends BillList<Leave> {
  kind = billKinds.leave
  unit = '张'
  hint = '搜索单号、姓名、请假类型、请假事由'
  tabs = [dates('startdate', 'enddate'), choice('类型', 'qjlx', dictionary('请假类型')), department('部门', 'rzbm')]
  filters = [employee('工号', 'gh'), text('姓名', 'xm'), organisation('任职机构', 'rzjg'), text('请假事由', 'qjsy')]

  /** An account for attendance only: this is one of its first pages. */
  kq = Boolean(session()?.kq)
  // The attendance pages hand these on to each other.
  statisticstype = '1'
  groupid: Id = 0
  private leaving = new LeaveOnBack()

  load({ statisticstype = '1', groupid = '0', ...query }: Query) {
    // Both values are taken out of the query, so the base class gets just the rest. Missing ones
    // fall back to '1' and '0'.
    Object.assign(this, { statisticstype, groupid })
    return super.load(query)
  }

  /**
   * The base class must come first: it uses the key to end the ticking of rows, and that press may
   * not count towards leaving.
   */
  backPress() { return super.backPress() || (this.kq && this.leaving.press()) }

  day({ qjrq }: Leave) { return day(qjrq) }

  card(slip: Leave): Card {
    const { xm, gh, lczt, xtdh, qjlx, kssj, jssj, qjts, qjsy } = slip
    return {
      title: xm, figure: `${qjts} 天`, subtitle: gh, tags: [qjlx], state: lczt, address: positionOf(slip),
      facts: [xtdh], details: [['开始日期', day(kssj)], ['结束日期', day(jssj)]], note: qjsy,
    }
  }
}
