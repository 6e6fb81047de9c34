import type { Component } from 'vue'
import { newLine } from '@/shared/goods-line'
import type { FeeLine } from '@/shared/jobs'
import type { GoodsLine } from '@/shared/lines'
import { isEmpty } from '@/shared/field-maps'
import { formatNum, numberOf, rounded } from '@/shared/numbers'
import { chooseServiceCategory } from '../choosers/goods'
import { LineEditor, type LineField } from '../goods/line-editor'
import FeeLineView from './FeeLineView.vue'

export const newFeeLine = (): FeeLine => ({ ...newLine(), goods_num: '', sywz: '', cksl: '', yazsl: '', ckts: '', jhdj: '', jhje: '' })

/** Fees are kept to 4 decimals, so that a price for each unit gives the agreed amount again; screens show cents. */
export const feeMoney = (amount: unknown) => formatNum(isEmpty(amount) ? amount : rounded(numberOf(amount), 2))

/** Edits a line of an installation or a repair. The fee goes by 计费数量, which each kind has in a field of its own. */
export abstract class FeeLineEditor<Line extends FeeLine> extends LineEditor<Line> {
  static view: Component = FeeLineView

  /** The field of 计费数量 */
  protected abstract charged: string
  /** The field of the service category, and what it is called */
  protected abstract category: readonly [field: string, label: '安装类别' | '维修类别']
  protected startQuantity: number | string = ''

  money(amount: unknown) { return feeMoney(amount) }

  protected fee(label: string): LineField[] {
    const [field, category] = this.category
    return [
      { field, label: category, kind: 'text', readonly: true, pick: this.affirm_select, clear: () => this.take(field, '') },
      { field: 'jhdj', label: `${label}费单价`, kind: 'money', counts: 'jhdj' },
      { field: 'jhje', label: `${label}费金额`, kind: 'money', counts: 'jhje' },
    ]
  }

  private take(field: string, value: unknown) { Object.assign(this.shopinfo, { [field]: value }) }

  affirm_select() { return chooseServiceCategory(this.category[1]) }

  /** A service category was chosen: its price counts from now on. */
  chooseCategory(name: string, price: unknown) {
    this.take(this.category[0], name)
    this.calculate('jhdj', price, 'jhdj')
  }

  /** What was typed counts as 0 when it is empty; where the other figure is missing, there is nothing to work out. */
  protected count(line: Line, field: string): Line {
    const { jhdj: price, jhje: amount, [this.charged]: quantity }: GoodsLine = line
    const isPrice = field === 'jhdj'
    if (field === 'jhje') return numberOf(quantity) ? Object.assign(line, { jhdj: rounded(numberOf(amount) / numberOf(quantity), 4) }) : line
    if ((!isPrice && field !== this.countedAs) || isEmpty(isPrice ? quantity : price)) return line
    return Object.assign(line, { jhje: rounded(numberOf(price) * numberOf(quantity), 4) })
  }

  /** What the arithmetic calls a change of 计费数量 */
  protected get countedAs() { return this.charged === 'goods_num' ? 'sl' : this.charged }
}
