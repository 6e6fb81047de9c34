/*
 * Lists the employee records, narrowed by tabs and text filters. Each card is the shared colleague
 * card with tags made from the row.
 */
import { choice, department, text } from '@/components/filters/declare'
import type { StaffRecordRow } from '@/shared/endpoints/staff'
import { unchosen } from '@/shared/input'
import { recordKinds } from '@/shared/record-kinds'
import { RecordList } from '@/families/record/record-list'
import { colleagueCard, postFilter } from './colleague'

/** 员工档案 */
export default class StaffRecords extends RecordList<StaffRecordRow> {
  kind = recordKinds.staffrecord
  /**
   * Has to stand above tabs, whose initialiser reads it; fields are set from top to bottom.
   */
  states: [string, string] = ['在职', '离职']
  hint = '搜索工号、姓名、电话、邮箱、地址'
  zw_text = unchosen
  tabs = [department('部门', 'rzbm'), choice('标识', 'bs', this.states), choice('形式', 'xs', ['全职', '兼职'])]
  filters = [
    postFilter(this), text('民族', 'mz'), text('籍贯', 'jg'), text('学历', 'xl'), text('专业', 'zy'), text('毕业院校', 'byyx'),
  ]

  card(row: StaffRecordRow) {
    // What does not apply leaves an empty string in the tags: someone employed with no user and no
    // flags gives '在职', '未开通' and three empty strings.
    const { bs, userId, skph, xs, sj } = row
    return {
      ...colleagueCard(row),
      tags: [bs, userId ? '已开通' : '未开通', skph ? '收款排行' : '', xs ? '销售' : '', sj ? '设计' : ''],
    }
  }
}
