import { cancelledOf, contactOf, sellersOf, type Card } from '@/components/list/card'
import { billEndpoint, billReference, billRight, draftOf, editRight, moveRight, reviewsOf, type BillKind, type ReviewStep } from '@/shared/bill-kinds'
import type { CustomerFacts } from '@/shared/parties'
import { remindinfo } from '@/shared/config/texts'
import { formatDate } from '@/shared/dates'
import type { Endpoint } from '@/shared/endpoints'
import type { BillHeader, Cancelled } from '@/shared/header'
import { change, done, post, Wish } from '@/core/request'
import { jurisdiction } from '@/core/session'
import { alert, toast } from '@/shell/feedback'
import { open } from '@/shell/stack'
import { agreesToCommit, agreesToRollback, cameTo } from '../bill/reminder'
import { TickList, type BatchAction } from './tick-list'

/** What a list needs to know of each bill */
export type BillRow = Pick<BillHeader, 'kdrq' | 'lczt' | 'xtdh'>

/** A customer's bill in a list: who they are, and who serves them */
export const customerCard = (row: BillRow & Cancelled & CustomerFacts, more: Partial<Card>): Card => ({
  title: row.khmc, subtitle: row.khbm, state: row.lczt, contact: [contactOf(row), row.lxdh], address: row.shdz,
  facts: [row.xtdh, ...sellersOf(row)], details: cancelledOf(row),
  ...more,
})

/** The bills of a kind under their dates; ticked ones can be committed, rolled back and deleted. */
export abstract class BillList<Row extends BillRow = BillRow> extends TickList<Row> {
  abstract kind: BillKind
  unit = '张单据'
  list = this.paged(10, this.idOf)

  day(row: Row): string { return formatDate(row.kdrq, 3) }

  get name() { return this.kind.name }
  get endpoint(): Endpoint { return billEndpoint(this.kind, 'list') }

  idOf(row: Row): string | number { return (row as Record<string, string | number>)[this.kind.id] }

  /** The permission code of an action on this kind of bill. */
  right(action: string) { return billRight(this.kind, `index:${action}`) }
  get mayAdd() { return jurisdiction(this.right('create')) }

  add() { return open(this.kind.editor) }

  edit(row: Row) {
    if (jurisdiction(editRight(this.kind, 'edit'))) return open(this.kind.editor, { id: this.idOf(row) })
  }

  /** What is offered for the ticked rows. */
  get actions(): BatchAction[] {
    return [
      { label: '删除', right: editRight(this.kind, 'delete'), danger: true, run: this.del },
      ...this.kind.reviews ? this.reviews : [
        { label: '回退', right: moveRight(this.kind, 'rollback'), run: this.rollback },
        { label: '提交', right: moveRight(this.kind, 'commit'), run: this.commit },
      ],
    ]
  }

  private get ticked() { return this.list.rows.filter((row) => this.selection.has(this.idOf(row))) }

  /** The steps that all ticked bills are ready for */
  private get reviews(): BatchAction[] {
    const { ticked } = this
    return reviewsOf(this.kind).filter(({ from, takesBack }) => ticked.length ? ticked.every(({ lczt }) => lczt === from) : !takesBack)
      .map((step) => ({ label: step.label, right: step.right, run: () => this.review(step) }))
  }

  /** Any number of bills can be reviewed together. As long as they are listed, they stay ticked for the next step, which is for the versions that show then. */
  private review({ operation }: ReviewStep) {
    const { ids } = this.selection
    if (!ids.length) return toast('请选择一条记录！')
    return this.act(async () => {
      const reply = await change(billEndpoint(this.kind, operation), { ids: ids.join('-') }, new Wish({ seen: this.seen }))
      toast(done(reply) ? this.counted(remindinfo[`${operation}succeed`]) : reply.error)
      await this.reload(true)
    })
  }

  commit() { return this.move('commit', '生效', remindinfo.titlesubmit) }
  rollback() { return this.move('rollback', draftOf(this.kind), remindinfo.titlerollback) }

  /** Only the bill itself says what was cancelled of it. */
  private async letsTakeBack(id: string | number) {
    const { kind } = this
    if (!kind.restores) return true
    const reply = await this.act(() => post(billEndpoint(kind, 'infobyid'), { [kind.id]: id }))
    if (reply?.ok) return agreesToRollback(kind, (reply.data as { cancel?: unknown[] }).cancel)
    toast(reply?.error ?? '')
    return false
  }

  private async move(operation: 'commit' | 'rollback', state: string, failed: string) {
    const [id, ...others] = this.selection.ids
    if (id === undefined || others.length) return toast('请选择一条记录！')
    if (!await (operation === 'commit' ? agreesToCommit(this.kind) : this.letsTakeBack(id))) return
    return this.act(async () => {
      const reply = await change(billEndpoint(this.kind, operation), billReference(this.kind, id), new Wish({ seen: this.seen }))
      if (done(reply)) toast(cameTo(state))
      else await alert(failed, reply.error)
      // The list shows the version that the next step is for, and what somebody else has done.
      await this.reload(true)
    })
  }

  del() { return this.deleteTicked(billEndpoint(this.kind, 'del'), this.kind.sendsOwnId ? this.kind.id : 'ids') }
}
