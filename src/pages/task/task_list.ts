/*
 * Lists the tasks that the user received or gave out, narrowed by state, priority and a set of
 * filters. The customer filter is handed the page, since its choice is written into glkh. A row
 * becomes a card with its topic, deadline and details.
 */
import { chooser, choice, dictionary, employee, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import type { TaskRow } from '@/shared/endpoints/office'
import { unchosen } from '@/shared/input'
import { officeKinds } from '@/shared/office-kinds'
import { chooseCustomer } from '@/families/choosers/customers'
import { managed, OfficeList } from '@/families/office/office-list'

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
    chooser('关联客户', 'glkh', () => chooseCustomer('筛选关联客户'), this), employee('任务成员', 'rwcy'), employee('抄送', 'cs'),
  ]

  idOf({ taskId }: TaskRow) { return taskId }
  day({ cjsj }: TaskRow) { return formatDate(cjsj, 3) }

  /**
   * The customer name falls back to glkh only when the row has no khmc at all; null or an empty
   * string is kept and then dropped from the details.
   */
  card({ rwzt: title, wczt: state, rwlx, rwxq: address, glkh, khmc = glkh, rwcy, cs, jhgq, yxj, jzsj }: TaskRow): Card {
    const details: [string, unknown][] = [['关联客户', khmc], ['任务成员', rwcy], ['抄送', cs], ['计划工期', jhgq], ['优先级', yxj]]
    // Details without a value are left out: a row with just members and a priority shows two lines
    // instead of five.
    return { title, state, tags: [rwlx], subtitle: `截止时间 ${formatDate(jzsj)}`, address, details: details.filter(([, value]) => value) }
  }
}
