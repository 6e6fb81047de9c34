/*
 * Shows the birthday report, with each row as the shared colleague card plus the birthday and the
 * days left until it. The post filter is handed the page itself, because the chosen post is
 * written into its zw_text.
 */
import { branch, department, text } from '@/components/filters/declare'
import type { StaffBirthdayRow } from '@/shared/endpoints/staff'
import { unchosen } from '@/shared/input'
import { Report } from '@/families/report/report'
import { colleagueCard, postFilter } from './colleague'

/** 员工生日提醒 */
export default class StaffBirthdays extends Report<StaffBirthdayRow> {
  endpoint = 'employee_birthday' as const
  name = '员工生日提醒'
  hint = '搜索工号、姓名、部门'
  zw_text = unchosen
  tabs = [branch('rzjg'), department('部门', 'rzbm')]
  filters = [text('姓名', 'xm'), postFilter(this)]

  card(row: StaffBirthdayRow) {
    return { ...colleagueCard(row), figure: row.sr, note: `距离生日还有：${row.jlsr}天` }
  }
}
