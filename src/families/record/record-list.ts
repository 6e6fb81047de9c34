/*
 * Lists the master records of one kind and runs batch actions on the ticked ones. The kind
 * supplies the name, endpoints, rights and id field, so a subclass mainly has to name its kind.
 * Adding and editing open the kind's editor, while the batch actions work on the ids in the
 * selection.
 */
import { remindinfo } from '@/shared/config/texts'
import type { Endpoint } from '@/shared/endpoints'
import { enableRight, recordEndpoint, recordRight, type RecordKind } from '@/shared/record-kinds'
import { jurisdiction } from '@/core/session'
import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'
import { TickList, type BatchAction } from '../list/tick-list'

/** The master records of a kind; ticked ones can be enabled, disabled and deleted. */
export abstract class RecordList<Row extends object> extends TickList<Row> {
  abstract kind: RecordKind
  /** What it is called to enable records, and to disable them */
  states: [on: string, off: string] = ['启用', '停用']
  unit = '张单据'

  get name() { return this.kind.name }
  get endpoint(): Endpoint { return recordEndpoint(this.kind, 'list') }

  idOf(row: Row): string | number { return (row as Record<string, string | number>)[this.kind.id] }

  /**
   * Only an explicit false counts; a row without `qy` isn't off.
   */
  isOff(row: Row) { return (row as { qy?: unknown }).qy === false }

  protected right(action: string) { return recordRight(this.kind, `index:${action}`) }
  get mayAdd() { return jurisdiction(this.right('create')) }

  /**
   * The editor puts `named` into a new record as its name or phone number.
   */
  add() { return open(this.kind.editor, { named: this.unfound }) }

  edit(row: Row) {
    // Without the right nothing opens and the result is undefined.
    if (jurisdiction(this.right('edit'))) return open(this.kind.editor, { id: this.idOf(row) })
  }

  get actions(): BatchAction[] {
    const [on, off] = this.states
    const right = enableRight(this.kind)
    const del = { label: '删除', right: this.right('delete'), danger: true, run: this.del }
    // A kind whose records are always enabled offers deletion alone.
    return this.kind.alwaysEnabled ? [del] : [
      del,
      { label: off, right, run: () => this.using(false) },
      { label: on, right, run: () => this.using(true) },
    ]
  }

  using(qy: boolean) {
    const { ids } = this.selection
    // Stops before any request when nothing is ticked.
    if (!ids.length) return toast('请选择一条记录！')
    const told = qy ? remindinfo.startusingsucceed : remindinfo.stopusingsucceed
    // The ids go out as one text: 3 and 7 become '3-7'.
    return this.change(recordEndpoint(this.kind, 'using'), { ids: ids.join('-'), qy }, this.counted(told))
  }

  del() { return this.deleteTicked(recordEndpoint(this.kind, 'delete'), this.kind.removedBy) }
}
