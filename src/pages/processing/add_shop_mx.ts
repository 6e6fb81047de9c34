import type { SettlementLine } from '@/shared/kinds/processing'
import { numberOf, rounded, withoutCommas } from '@/shared/numbers'
import { RowPage } from '@/families/bill/row-page'
import { chooseProcessing } from '@/families/choosers/goods'
import { toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'
import { back } from '@/shell/stack'
import { newSettlementLine } from './line'

/** 加工单价, 加工金额, 其他金额 and 应付金额 */
export type Amount = 'jgdj' | 'jgje' | 'qtje' | 'yfje'

/** 结算明细: works on a copy of the settlement's line until that is saved. */
export default class SettlementLineEditor extends RowPage {
  share: SettlementLine = newSettlementLine()
  readonly = false
  private index = 0

  protected get row() { return this.share }
  get heading() { return this.readonly ? '结算明细' : '编辑结算明细' }

  load({ type, index = '0' }: Query) {
    this.readonly = type === '2'
    this.index = Number(index)
    Object.assign(this.share, this.below?.orderdetail?.list[this.index])
    this.begin()
  }

  /** Keeps the amounts consistent after one of them has changed. */
  countinfo(line: SettlementLine, field: Amount): SettlementLine {
    const quantity = numberOf(line.jjsl)
    line[field] = rounded(numberOf(line[field]), 2)
    if (field === 'jgdj') line.jgje = rounded(line[field] * quantity, 2)
    // What is owed beyond the work itself is something else; without any work it is the work.
    const isWork = field === 'jgje' || (field === 'yfje' && !numberOf(line.jgje))
    if (field === 'yfje' && isWork) line.jgje = rounded(line[field] - numberOf(line.qtje), 2)
    if (isWork && quantity) line.jgdj = rounded(numberOf(line.jgje) / quantity, 2)
    if (field === 'yfje') line.qtje = rounded(line[field] - numberOf(line.jgje), 2)
    else line.yfje = rounded(numberOf(line.jgje) + numberOf(line.qtje), 2)
    return line
  }

  /** Takes what was typed. Without it the amount has come with a chosen category. */
  calculate(field: Amount, typed: string | number = this.share[field]) {
    const amount = withoutCommas(typed)
    if (Number.isNaN(numberOf(amount))) return toast('请输入数字！')
    this.share[field] = amount
    this.countinfo(this.share, field)
  }

  chooseCategory() { return chooseProcessing('结算明细') }
  clearCategory() { Object.assign(this.share, { jglb: '', jglbId: '' }) }

  save() {
    if (!numberOf(this.share.yfje)) return toast('应付金额不能为空！')
    if (this.isTyped) this.below.orderdetail.list.splice(this.index, 1, { ...this.share })
    back()
  }
}
