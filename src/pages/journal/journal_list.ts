/*
 * Lists work logs on the shared base for office records, which is told the kind of record, the
 * filters and how a row becomes a card.
 */
import { dates, department, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import type { JournalRow } from '@/shared/endpoints/office'
import { officeKinds } from '@/shared/office-kinds'
import { managed, OfficeList } from '@/families/office/office-list'

/** 工作日志 */
export default class JournalList extends OfficeList<JournalRow> {
  kind = officeKinds.journal
  hint = '搜索姓名、日志、备注'
  unit = '张日志'
  /**
   * The second tab switches between logs received and logs written by the user.
   */
  tabs = [dates('startdate', 'enddate'), managed('收到日志', '我填报的'), department('部门', 'bmmc')]
  filters = [
    text('姓名', 'xm'), text('已完成工作', 'jrwcgz'), text('未完成工作', 'wwcgz'), text('需协调工作', 'xxtgz'),
    text('收件人', 'sjr'), text('抄送人', 'cs'), text('备注', 'bz'),
  ]

  /**
   * Rows carry their id as journal_id, with an underscore, unlike the journalId of the editor.
   */
  idOf({ journal_id }: JournalRow) { return journal_id }
  day({ gzrq }: JournalRow) { return formatDate(gzrq, 3) as string }

  /**
   * The card has no fields for the texts of a log, so work done goes in as address and matters to
   * coordinate as note.
   */
  card({ cjr: title, rel_code, szbm, jrwcgz: address, xxtgz: note }: JournalRow): Card {
    return { title, subtitle: `${rel_code} ${szbm}`, address, note }
  }
}
