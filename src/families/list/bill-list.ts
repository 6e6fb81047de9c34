import { contactOf, servedBy, type Card } from '@/components/list/card'
import { billEndpoint, billReference, billRight, draftOf, editRight, moveRight, reviewsOf, type BillKind, type ReviewStep } from '@/shared/bill-kinds'
import type { CustomerBlock } from '@/shared/parties'
import { remindinfo } from '@/shared/config/texts'
import { formatDate } from '@/shared/dates'
import type { Endpoint } from '@/shared/endpoints'
import { change, done, Wish } from '@/core/request'
import { jurisdiction } from '@/core/session'
import { alert, toast } from '@/shell/feedback'
import { open } from '@/shell/stack'
import { agreesToCommit } from '../bill/reminder'
import { TickList, type BatchAction } from './tick-list'

/** What every bill in a list has; each list adds its own fields. */
export interface BillRow {
  /** 开单日期 */
  kdrq: string | number
  /** 流程 */
  lczt: string
  /** 系统单号 */
  xtdh: string
}

/** A customer's bill in a list: who they are, and who serves them */
export const customerCard = (row: BillRow & CustomerBlock, more: Partial<Card>): Card => ({
  title: row.khmc, subtitle: row.khbm, state: row.lczt, contact: [contactOf(row), row.lxdh], address: row.shdz,
  details: [['系统单号', row.xtdh], ...servedBy(row)],
  ...more,
})

/** The bills of a kind under their dates; ticked ones can be committed, rolled back and deleted. */
export abstract class BillList<Row extends BillRow = BillRow> extends TickList<Row> {
  abstract kind: BillKind
  unit = '张单据'
  list = this.paged(10, this.idOf)

  day(row: Row): string { return formatDate(row.kdrq, 3) as string }

  get name() { return this.kind.name }
  get endpoint(): Endpoint { return billEndpoint(this.kind, 'list') }

  idOf(row: Row): string | number { return (row as unknown as Record<string, string | number>)[this.kind.id]! }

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

  private get ticked() { return (this.list.rows as Row[]).filter((row) => this.selection.has(this.idOf(row))) }

  /** The steps that all ticked bills are ready for */
  private get reviews(): BatchAction[] {
    const { ticked } = this
    return reviewsOf(this.kind).filter(({ from, takesBack }) => ticked.length ? ticked.every(({ lczt }) => lczt === from) : !takesBack)
      .map((step) => ({ label: step.label, right: step.right, run: () => this.review(step) }))
  }

  /** Any number of bills can be reviewed together. They stay ticked for the next step. */
  private review({ operation, to }: ReviewStep) {
    const { ids } = this.selection
    if (!ids.length) return toast('请选择一条记录！')
    return this.act(async () => {
      const reply = await change(billEndpoint(this.kind, operation), { ids: ids.join('-') }, new Wish())
      toast(done(reply) ? remindinfo[`${operation}succeed`] : reply.error)
      if (!done(reply)) return this.reload(true)
      for (const row of this.ticked) row.lczt = to
    })
  }

  commit() { return this.move('commit', '生效', remindinfo.titlesubmit) }
  rollback() { return this.move('rollback', draftOf(this.kind), remindinfo.titlerollback) }

  private async move(operation: 'commit' | 'rollback', state: string, failed: string) {
    const [id, ...others] = this.selection.ids
    if (id === undefined || others.length) return toast('请选择一条记录！')
    if (operation === 'commit' && !await agreesToCommit(this.kind)) return
    return this.act(async () => {
      const reply = await change(billEndpoint(this.kind, operation), billReference(this.kind, id), new Wish())
      // A refusal often means that somebody else was faster: the list shows what they have done.
      if (!done(reply)) {
        await alert(failed, reply.error)
        return this.reload(true)
      }
      const row = (this.list.rows as Row[]).find((one) => this.idOf(one) === id)
      if (row) row.lczt = state
    })
  }

  del() { return this.deleteTicked(billEndpoint(this.kind, 'del'), this.kind.sendsOwnId ? this.kind.id : 'ids') }
}
