/*
 * Lists the months of an organisation and edits one in a sheet, which can also close it or open it
 * again. A move from the sheet sends the saved record's id with the version last seen, then
 * reloads the list and brings the sheet in line with it. The list's batch actions make the same
 * moves on a ticked row. Both ways share the two constants that pair an endpoint with its label,
 * right and resulting state.
 */
import type { Card } from '@/components/list/card'
import { remindinfo } from '@/shared/config/texts'
import { formatDate } from '@/shared/dates'
import type { CarryOver } from '@/shared/endpoints/carry-over'
import { blockOf } from '@/shared/header'
import { unchosen } from '@/shared/input'
import { change, done, Wish } from '@/core/request'
import { jurisdiction, newHandler } from '@/core/session'
import { sheetKinds } from '@/shared/sheet-kinds'
import type { EditorAction } from '@/families/editor/editor'
import type { BatchAction } from '@/families/list/tick-list'
import { SheetList } from '@/families/sheet/sheet-list'
import { toast } from '@/shell/feedback'
import type { Unanswered } from '@/shell/page'

/** 结转 and 反结转, each with its right and the state that it leads to */
const closing = { endpoint: 'frozen_commit', label: '结转', right: 'upms:frozen:index:commit', to: '已结转' } as const
const reopening = { endpoint: 'frozen_rollback', label: '反结转', right: 'upms:frozen:index:rollback', to: '未结转' } as const
type Move = typeof closing | typeof reopening

/** 月度结转: the months of an organisation, closed one after the other */
export default class CarryOvers extends SheetList<CarryOver> {
  kind = sheetKinds.frozen
  hint = '搜索机构、月度、备注'
  /**
   * After saving, the sheet remains open, so that the month can be closed from it straight away.
   */
  protected staysOpen = true
  param = blockOf<CarryOver>()({
    frozenId: '', jzzt: '未结转', jzyd: '', jzjg: unchosen, jzjgId: '', jzrqc: '', jzrqd: '', jsr: unchosen, jsrId: '', bz: '',
  })

  /** Where choosers write */
  get order() { return this.param }
  get isLocked() { return this.param.jzzt === closing.to }

  add() { this.openSheet(newHandler()) }

  card({ jzyd, jzzt, jzjg, jsr, jzrqc, jzrqd, bz }: CarryOver): Card {
    return {
      title: jzyd, state: jzzt, subtitle: jzjg, note: bz,
      details: [['日期从', formatDate(jzrqc, 3)], ['日期到', formatDate(jzrqd, 3)], ['经手人', jsr]],
    }
  }

  /**
   * A month without frozenId has never been saved, so no move is offered for it, nor without the
   * right. A closed month offers only reopening, an open one only closing, ahead of the inherited
   * actions.
   */
  get sheetActions(): EditorAction[] {
    const move = this.isLocked ? reopening : closing
    const isOffered = this.param.frozenId && jurisdiction(move.right)
    return [...isOffered ? [{ label: move.label, run: () => this.move(move) }] : [], ...super.sheetActions]
  }

  /** Closes the month in the sheet, or opens it again. The server has it as it was last saved. */
  private move({ endpoint, label, to }: Move) {
    // The request carries only an id, so typed changes would not be part of what gets closed.
    if (this.unsaved) return toast(remindinfo.savehint)
    return this.act(async () => {
      const reply = await change(endpoint, { ids: this.param.frozenId }, new Wish({ seen: this.version }))
      if (done(reply)) this.openSheet({ ...this.param, jzzt: to })
      toast(done(reply) ? `${label}成功！` : reply.error)
      // The reload also runs after a refusal: if somebody else changed the month, follow() then
      // puts their state into the sheet, and the next try goes out with the current version.
      await this.reload(true)
      this.follow()
    })
  }

  protected async unanswered(error: Unanswered) {
    await super.unanswered(error)
    this.follow()
  }

  get actions(): BatchAction[] {
    return [...super.actions, ...[reopening, closing].map((move) => ({ label: move.label, right: move.right, run: () => this.moveTicked(move) }))]
  }

  private moveTicked({ endpoint, label }: Move) {
    // Exactly one tick is accepted: with none, ids is undefined; with two, others holds the
    // second.
    const [ids, ...others] = this.selection.ids
    return ids === undefined || others.length ? toast('请选择一条记录！') : this.change(endpoint, { ids }, `${label}成功！`)
  }
}
