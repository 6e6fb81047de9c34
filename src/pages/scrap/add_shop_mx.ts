/*
 * Edits one line of a scrap bill. The fields come from builders of `LineEditor`, mixed with some
 * of its own, and `checks` lists what a line must satisfy.
 */
import { newLine } from '@/shared/goods-line'
import { unchosen } from '@/shared/input'
import type { ScrapLine } from '@/shared/kinds/scrap'
import { numberOf } from '@/shared/numbers'
import { LineEditor, missing, type LineCheck, type LineField } from '@/families/goods/line-editor'

/** 报废明细 */
export default class ScrapLineEditor extends LineEditor<ScrapLine> {
  name = '报废'
  shopinfo: ScrapLine = { ...newLine(), ts: '', bflb: unchosen }
  protected leading = ['bflb', 'ckmc', 'cwmc']
  protected startsInDefault = true

  /**
   * `packages()` and `place()` are spread because each gives a list of fields, while the other
   * builders give one.
   */
  rows: LineField[] = [
    this.quantity(), ...this.packages(), { field: 'ts', label: '套数', kind: 'figure' },
    this.grade(), this.batch(), ...this.place(),
    { field: 'bflb', label: '报废类别', kind: 'choice', options: '报废类别' },
    { field: 'pf', label: '平方', kind: 'figure', readonly: true }, this.note(),
  ]

  /**
   * Each check pairs a condition with its message: a quantity of 0 meets the second.
   */
  checks: LineCheck<ScrapLine>[] = [missing('spdj', '商品等级'), [(line) => numberOf(line.goods_num) === 0, '数量不能为0！']]
}
