import { chooser, choice, dictionary, employee, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import type { Id } from '@/shared/id'
import { unchosen } from '@/shared/input'
import { officeKinds } from '@/shared/office-kinds'
import { managed, OfficeList } from '@/families/office/office-list'
import { open } from '@/shell/stack'

interface TaskRow {
  taskId: Id
  /** When it was given */
  cjsj: string | number
  wczt: string
  /** 任务主题, 任务类型 and 任务详情 */
  rwzt: string
  rwlx: string
  rwxq: string
  /** 关联客户 */
  glkh: string
  /** 任务成员 and 抄送 */
  rwcy: string
  cs: string
  /** 计划工期 */
  jhgq: string
  /** 优先级 */
  yxj: string
  /** 截止时间 */
  jzsj: string | number
}

/** 任务交办 */
export default class TaskList extends OfficeList<TaskRow> {
  kind = officeKinds.task
  hint = '搜索任务类型、任务主题、任务需求'
  unit = '张单据'
  /** The customer chooser writes here. */
  glkh = unchosen
  tabs = [managed('收到任务', '我发布'), choice('状态', 'wczt', ['未完成', '已完成']), choice('优先级', 'yxj', ['一般', '高级'])]
  filters = [
    choice('任务类型', 'rwlx', dictionary('任务类型')), text('任务主题', 'rwzt'), text('任务详情', 'rwxq'),
    chooser('关联客户', 'glkh', () => open('/pages/screen/xuanze', { type: 4 }), this), employee('任务成员', 'rwcy'), employee('抄送', 'cs'),
  ]

  idOf({ taskId }: TaskRow) { return taskId }
  day({ cjsj }: TaskRow) { return formatDate(cjsj, 3) as string }

  card({ rwzt: title, wczt: state, rwlx, rwxq: address, glkh, rwcy, cs, jhgq, yxj, jzsj }: TaskRow): Card {
    const details: [string, unknown][] = [['关联客户', glkh], ['任务成员', rwcy], ['抄送', cs], ['计划工期', jhgq], ['优先级', yxj]]
    return { title, state, tags: [rwlx], subtitle: `截止时间 ${formatDate(jzsj)}`, address, details: details.filter(([, value]) => value) }
  }
}
