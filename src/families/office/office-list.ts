import { choice, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import type { Endpoint } from '@/shared/endpoints'
import type { PlanRow } from '@/shared/endpoints/office'
import { officeEndpoint, officeRight, type OfficeKind } from '@/shared/office-kinds'
import { jurisdiction } from '@/core/session'
import { open } from '@/shell/stack'
import { TickList, type BatchAction } from '../list/tick-list'

/** 管理: the records that are for the user, those of which they have a copy, and their own */
export const managed = (received: string, own: string) => choice('管理', 'gl', [{ title: received, id: 0 }, { title: '抄送给我的', id: 1 }, { title: own, id: 2 }])

/** The records of a kind that the user may read, under their days; ticked ones can be deleted. */
export abstract class OfficeList<Row extends object> extends TickList<Row> {
  abstract kind: OfficeKind

  get name() { return this.kind.name }
  get endpoint(): Endpoint { return officeEndpoint(this.kind, 'list') }

  private may(action: string) { return jurisdiction(officeRight(this.kind, `index:${action}`)) }
  get mayAdd() { return this.may('create') }
  add() { return open(this.kind.editor) }

  edit(row: Row) {
    if (this.may('edit')) return open(this.kind.editor, { id: this.idOf(row) })
  }

  get actions(): BatchAction[] { return [{ label: '删除', right: officeRight(this.kind, 'index:delete'), danger: true, run: this.del }] }
  del() { return this.deleteTicked(officeEndpoint(this.kind, 'del')) }
}

export const planCard = ({ cjr: title, rel_code, szbm, gzjh: address, xxtgz: note, ksrq, jzrq }: PlanRow): Card =>
  ({ title, subtitle: `${rel_code} ${szbm}`, address, note, details: [['开始日期', formatDate(ksrq, 3)], ['结束日期', formatDate(jzrq, 3)]] })

export const planFilters = () =>
  [text('姓名', 'xm'), text('工作计划', 'gzjh'), text('需协调工作', 'xxtgz'), text('收件人', 'sjr'), text('抄送人', 'cs'), text('备注', 'bz')]
