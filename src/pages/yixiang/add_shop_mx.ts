/*
 * Edits one line of goods on a lead, building on the priced line editor. `rows` arranges the
 * fields, `checks` stops a line without grade or quantity, and finished completes the amounts
 * before the line is handed back.
 */
import { newSalesLine, type SalesLine } from '@/shared/goods-line'
import { clean, numberOf } from '@/shared/numbers'
import { missing, type LineCheck, type LineField } from '@/families/goods/line-editor'
import { PricedLineEditor } from '@/families/goods/priced-line'

/** 关注商品: goods that a lead is interested in */
export default class LeadLineEditor extends PricedLineEditor {
  name = '关注商品'
  shopinfo: SalesLine = { ...newSalesLine(), jyj: false, az: false }

  rows: LineField[] = [
    this.quantity(), ...this.packages(),
    { field: 'ts', label: '套数', kind: 'figure' },
    ...this.prices().map((row) => ({ ...row, readonly: row.field === 'jhje' })),
    this.usage(), this.grade(), this.batch(),
    { field: 'xslb', label: '销售类别', kind: 'choice', options: '销售类别' },
    ...this.place(),
    { field: 'shrq', label: '送货日期', kind: 'date' },
    this.note(),
  ]

  protected startsInDefault = true
  checks: LineCheck<SalesLine>[] = [
    missing('spdj', '商品等级'),
    [(line) => numberOf(line.goods_num) === 0, '订购数量不能为0！'],
  ]

  /**
   * A line that has an mxid is stored already and is edited; without one it is new.
   */
  get heading() { return `${this.readonly ? '' : this.shopinfo.mxid ? '编辑' : '新增'}${this.name}` }

  protected finished() {
    const { ybzdj, goods_num, jk, jhdj } = this.shopinfo
    // Empty prices become 0. At 168 for a quantity of 10.08, jqje is 1693.44, and bzdj repeats
    // ybzdj.
    return { ...this.shopinfo, jk: jk || 0, jhdj: jhdj || 0, jqje: clean(numberOf(ybzdj) * numberOf(goods_num)), bzdj: ybzdj }
  }
}
