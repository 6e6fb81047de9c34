import type { Component } from 'vue'
import type { ApportionedRow } from '@/shared/apportioned'
import { getNowDay } from '@/shared/dates'
import { sent } from '@/shared/input'
import { inCents, numberOf } from '@/shared/numbers'
import { chooseCategory } from '../choosers/money'
import { toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'
import { back } from '@/shell/stack'
import { RowPage } from '../bill/row-page'
import { newRow, type RowKind } from './row'
import RowEditorView from './RowEditorView.vue'

/** Edits a row of the bill below: a copy of it, until that is saved. A page names its kind; one that only shows rows is `readonly`. */
export abstract class RowEditor extends RowPage {
  static view: Component = RowEditorView

  abstract kind: RowKind
  readonly = false
  /** The row. Choosers write into it. */
  share = {} as ApportionedRow
  private index = -1

  protected get row() { return this.share }
  get heading() { return `${this.readonly ? '' : this.index < 0 ? '新增' : '编辑'}${this.kind.name}明细` }

  private get list(): ApportionedRow[] { return this.below?.orderdetail?.list ?? [] }

  load({ type, index = '0' }: Query) {
    if (type === '2') this.index = Number(index)
    const known = this.list[this.index]
    this.share = { ...newRow(this.kind), ...known ?? { [this.kind.day[0]]: getNowDay() } }
    this.begin()
  }

  chooseCategory() { return chooseCategory(this.kind.directory === 'income' ? '收入类别' : '支出类别') }

  setAmount(typed: string) {
    const amount = inCents(typed)
    if (Number.isNaN(numberOf(amount))) toast('请输入数字！')
    else this.share[this.kind.amount[0]] = amount as never
  }

  /** Why the row can't be taken yet */
  private get problem(): string {
    const { share, kind: { name, category, amount, day } } = this
    const missing = [category, day].find(([field]) => !sent(share[field]))
    if (missing) return `请选择${missing[1]}！`
    return numberOf(share[amount[0]]) > 0 ? '' : `${name}金额必须大于0！`
  }

  save() {
    const { below, index, list, problem, share } = this
    // A second tap, while the page slides away
    if (!below) return
    if (problem) return toast(problem)
    if (index < 0) list.push({ ...share, rowno: list.length })
    else if (this.isTyped) list.splice(index, 1, { ...share })
    back()
  }
}
