import type { Card } from '@/components/list/card'
import { listOf } from '@/shared/attendance-group'
import { formatDate } from '@/shared/dates'
import type { AttendanceGroup, AttendancePlace } from '@/shared/endpoints/attendance'
import type { Id } from '@/shared/id'
import { post } from '@/core/request'
import { jurisdiction } from '@/core/session'
import { TickList, type BatchAction } from '@/families/list/tick-list'
import { toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'
import { back, open, stack } from '@/shell/stack'

const editor = '/pages/attendancegroup/add_attendancegroup'

/** 考勤组: who clocks in when and where */
export default class AttendanceGroups extends TickList<AttendanceGroup> {
  endpoint = 'attendancegroup_list' as const
  name = '考勤组'
  hint = '搜索考勤组名称'
  unit = '个考勤组'

  // The attendance pages hand these on to each other.
  statisticstype = '1'
  groupid: Id = 0

  load({ statisticstype = '1', groupid = '0', ...query }: Query) {
    Object.assign(this, { statisticstype, groupid })
    return super.load(query)
  }

  idOf({ id }: AttendanceGroup) { return id }

  card({ mc, kqrq, sbsj1, xbsj1, kqdd, wifi, bz }: AttendanceGroup): Card {
    const places = listOf<AttendancePlace>(kqdd).map((place) => place.kqdd)
    return {
      title: mc,
      details: [
        ['考勤时间', `${kqrq} ${formatDate(sbsj1, 6)}\u2060-\u2060${formatDate(xbsj1, 6)}`],
        ['考勤地点', places.join(',')], ['考勤WIFI', listOf(wifi).join(',')],
      ],
      stacked: true, note: bz,
    }
  }

  get mayAdd() { return jurisdiction('upms:attendanceGroup:create') }
  get actions(): BatchAction[] { return [{ label: '删除', right: 'upms:attendanceGroup:delete', danger: true, run: this.del }] }

  /** Who clocks in through an outside service has the groups there. */
  add() {
    return this.act(async () => {
      const reply = await post('clock_info')
      if (!reply.ok) return toast(reply.error)
      const method = reply.data.purchaseService?.fwmc ?? '筑邦打卡'
      if (method !== '筑邦打卡') return toast(`当前打卡方式为${method}，不允许新增考勤组。`)
      await open(editor)
    })
  }

  edit({ id }: AttendanceGroup) {
    if (jurisdiction('upms:attendanceGroup:update')) return open(editor, { id })
  }

  del() { return this.deleteTicked('attendancegroup_del') }

  /** Leaves all attendance pages at once: their bar opens one upon the other. */
  leave() { back(Infinity) }

  /** The back key does the same, once the browser has taken its own step. */
  backPress() {
    if (super.backPress()) return true
    const isDeep = stack.length > 2
    if (isDeep) queueMicrotask(this.leave)
    return isDeep
  }
}
