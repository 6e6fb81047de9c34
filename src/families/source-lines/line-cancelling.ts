import type { Component } from 'vue'
import type { Endpoint } from '@/shared/endpoints'
import type { SourceLine } from '@/shared/endpoints/source-lines'
import { clean, numberOf } from '@/shared/numbers'
import { change, done, Wish } from '@/core/request'
import { writeInto } from '@/core/write-back'
import { toast, wait } from '@/shell/feedback'
import type { Unanswered } from '@/shell/page'
import { leave } from '@/shell/stack'
import LineCancellingView from './LineCancellingView.vue'
import { SourceLineList } from './source-lines'

export interface CancellableLine extends SourceLine {
  /** 本次取消数量 */
  bcqxsl: number | string
}

/** Cancels what is still open of the lines of an effective bill. All lines are offered ticked, each with all that is open of it. */
export abstract class LineCancelling extends SourceLineList<CancellableLine> {
  static view: Component = LineCancellingView

  unit = '张单据'
  required = '请选择取消订货明细！'
  bjindex = true
  arriveTicked = true

  /** Where the lines are sent to, and under which name */
  abstract cancels: Endpoint
  abstract block: string
  /** What has become of a line; the last figure is what is open of it and can be cancelled. */
  abstract figures: [field: string, label: string][]

  /** 取消原因, and whether it is being asked for */
  bz = ''
  hideSave = false
  /** Another quantity than the offered one was entered. */
  private isEntered = false
  private wish = new Wish()

  get unsaved() { return this.isEntered || this.bz ? '取消数量还没有保存，离开后所填内容会丢失！' : '' }

  /** Only lines that are in sight: a search narrows the choice. */
  get chosen() { return this.sections.flatMap(({ rows }) => rows).filter((line) => this.selection.has(this.idOf(line))) }

  /** Takes a quantity to cancel, unless it or the one that it was stepped from is refused. */
  private slyz(line: CancellableLine, quantity: number, from = quantity) {
    const [open, label] = this.figures.at(-1)!
    if (Number.isNaN(quantity)) return toast('请输入数字！')
    if (from <= 0) return toast('本次取消数量不能为0，不允许取消，请确认！')
    if (quantity > numberOf(line[open])) return toast(`取消失败！本次取消数量不允许大于${label}，请确认！`)
    this.isEntered ||= line.bcqxsl !== quantity
    line.bcqxsl = quantity
  }

  bindMinus(line: CancellableLine) {
    const quantity = numberOf(line.bcqxsl)
    this.slyz(line, quantity > 1 ? clean(quantity - 1) : quantity)
  }

  bindPlus(line: CancellableLine) {
    const quantity = numberOf(line.bcqxsl)
    this.slyz(line, clean(quantity + 1), quantity)
  }

  calculate(line: CancellableLine, typed: string) { this.slyz(line, numberOf(typed)) }

  confirm() {
    if (!this.chosen.length) return toast(this.required)
    this.hideSave = true
  }

  /** What has become of the lines shows. What is left of them is another wish: nobody has ticked it yet. */
  protected unanswered(error: Unanswered) {
    this.known.clear()
    this.selection.clear()
    this.arriveTicked = this.hideSave = this.isEntered = false
    // The bill below is still the one from before.
    this.wish = new Wish({ seen: {} })
    return super.unanswered(error)
  }

  saveDetail() {
    return this.act(async () => {
      const { below: bill, block, bz } = this
      const items = this.chosen.map((line) => ({ ...line, sm: bz }))
      this.wish.seen ??= bill?.seen
      const reply = await wait('正在取消', change(this.cancels, { slaves: { [block]: { items } } }, this.wish))
      if (!done(reply)) return toast(reply.error)
      toast('取消成功！')
      writeInto(bill, { is_cancel: true })
      leave(this)
    })
  }
}
