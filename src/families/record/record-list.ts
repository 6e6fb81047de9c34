import { remindinfo } from '@/core/config/texts'
import type { Endpoint } from '@/core/endpoints'
import { recordEndpoint, recordRight, type RecordKind } from '@/core/record-kinds'
import { jurisdiction } from '@/core/session'
import { confirm, toast } from '@/shell/feedback'
import { open } from '@/shell/stack'
import { TickList, type BatchAction } from '../list/tick-list'

/** The master records of a kind; ticked ones can be enabled, disabled and deleted. */
export abstract class RecordList<Row extends object> extends TickList<Row> {
  abstract kind: RecordKind

  get name() { return this.kind.name }
  get endpoint(): Endpoint { return recordEndpoint(this.kind, 'list') }

  idOf(row: Row): string | number { return (row as Record<string, string | number>)[this.kind.id]! }

  protected right(action: string) { return recordRight(this.kind, `index:${action}`) }
  get mayAdd() { return jurisdiction(this.right('create')) }

  add() { return open(this.kind.editor) }

  edit(row: Row) {
    if (jurisdiction(this.right('edit'))) return open(this.kind.editor, { id: this.idOf(row) })
  }

  get actions(): BatchAction[] {
    return [
      { label: '删除', right: this.right('delete'), danger: true, run: this.del },
      { label: '停用', right: this.right('able'), run: () => this.using(false) },
      { label: '启用', right: this.right('able'), run: () => this.using(true) },
    ]
  }

  using(qy: boolean) {
    const { ids } = this.selection
    if (!ids.length) return toast('请选择一条记录！')
    const told = qy ? remindinfo.startusingsucceed : remindinfo.stopusingsucceed
    return this.remove(recordEndpoint(this.kind, 'using'), { ids: ids.join('-'), qy }, told)
  }

  async del() {
    const { ids } = this.selection
    if (!ids.length) return toast('请选择一条记录！')
    if (!await confirm(remindinfo.title, remindinfo.del)) return
    return this.remove(recordEndpoint(this.kind, 'delete'), { [this.kind.removedBy ?? 'ids']: ids.join('-') }, remindinfo.delsucceed)
  }
}
