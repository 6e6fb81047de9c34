import type { Component } from 'vue'
import { billEndpoint, billReference, type BillKind } from '@/core/bill-kinds'
import { remindinfo } from '@/core/config/texts'
import { formatDate } from '@/core/dates'
import type { Endpoint } from '@/core/endpoints'
import { done, post, type Reply } from '@/core/request'
import { Selection } from '@/core/selection'
import { jurisdiction } from '@/core/session'
import { alert, confirm, toast } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type { Card } from '@/components/list/card'
import BillListView from './BillListView.vue'
import { ListPage } from './list-page'

/** What every bill in a list has; each list adds its own fields. */
export interface BillRow {
  /** 开单日期 */
  kdrq: string | number
  /** 流程 */
  lczt: string
  /** 系统单号 */
  xtdh: string
}

/** Something that can be done with ticked rows. */
export interface BatchAction {
  label: string
  /** The permission code that offers it */
  right: string
  danger?: boolean
  run: () => unknown
}

/** The bills of a kind under their dates; ticked ones can be committed, rolled back and deleted. */
export abstract class BillList<Row extends BillRow = BillRow> extends ListPage<Row> {
  static view: Component = BillListView

  abstract kind: BillKind
  /** What a row shows. */
  abstract card(row: Row): Card

  /** The ticked rows; ticks are offered while `bjindex` is true. */
  selection = new Selection<Row>()
  bjindex = false
  day(row: Row): string { return formatDate(row.kdrq, 3) as string }

  get name() { return this.kind.name }
  get endpoint(): Endpoint { return billEndpoint(this.kind, 'list') }

  idOf(row: Row): string | number { return (row as unknown as Record<string, string | number>)[this.kind.id]! }

  /** The permission code of an action on this kind of bill. */
  right(action: string) { return `upms:${this.kind.rights}:index:${action}` }
  get mayAdd() { return jurisdiction(this.right('create')) }

  add() { return open(this.kind.editor) }

  edit(row: Row) {
    if (jurisdiction(this.right('edit'))) return open(this.kind.editor, { id: this.idOf(row) })
  }

  /** What is offered for the ticked rows. */
  get actions(): BatchAction[] {
    return [
      { label: '删除', right: this.right('delete'), danger: true, run: this.del },
      { label: '回退', right: this.right('rollback'), run: this.rollback },
      { label: '提交', right: this.right('commit'), run: this.commit },
    ]
  }

  get offered() { return this.actions.filter(({ right }) => jurisdiction(right)) }

  /** Whether everything that is listed is ticked. */
  get allTicked() {
    const { rows } = this.list
    return rows.length > 0 && rows.every((row) => this.selection.has(this.idOf(row as Row)))
  }

  all() {
    const wasAll = this.allTicked
    this.selection.clear()
    if (!wasAll) for (const row of this.list.rows as Row[]) this.selection.add(this.idOf(row), row)
  }

  bjchange() { this.bjindex = !this.bjindex }

  backPress() {
    const wasChoosing = this.bjindex
    this.bjindex = false
    return wasChoosing
  }

  commit() { return this.move('commit', '生效', remindinfo.titlesubmit) }
  rollback() { return this.move('rollback', '制订', remindinfo.titlerollback) }

  private move(operation: 'commit' | 'rollback', state: string, failed: string) {
    const [id, ...others] = this.selection.ids
    if (id === undefined || others.length) return toast('请选择一条记录！')
    return this.act(async () => {
      const reply = await post(billEndpoint(this.kind, operation), billReference(this.kind, id))
      if (!done(reply)) return alert(failed, errorOf(reply))
      const row = (this.list.rows as Row[]).find((one) => this.idOf(one) === id)
      if (row) row.lczt = state
    })
  }

  async del() {
    const { ids } = this.selection
    if (!ids.length) return toast('请选择一条记录！')
    if (!await confirm(remindinfo.title, remindinfo.del)) return
    return this.act(async () => {
      const reply = await post(billEndpoint(this.kind, 'del'), billReference(this.kind, ids.join('-')))
      if (!done(reply)) return toast(errorOf(reply))
      toast(remindinfo.delsucceed)
      this.selection.clear()
      await this.reload()
    })
  }
}

const errorOf = (reply: Reply<unknown>) => reply.ok ? '' : reply.error
