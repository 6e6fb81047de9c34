/*
 * Edits one line of a historical bill: quantity, price and amount, and the type, number and date
 * of the document on which the goods were sold. The rows decide what can be typed, the checks what
 * may not be left empty when the line is saved.
 */
import { newSalesLine } from '@/shared/goods-line'
import type { HistoricalLine } from '@/shared/kinds/history'
import { missing, type LineCheck, type LineField } from '@/families/goods/line-editor'
import { PricedLineEditor } from '@/families/goods/priced-line'

/** 历史明细 */
export default class HistoricalLineEditor extends PricedLineEditor<HistoricalLine> {
  name = '历史'
  shopinfo: HistoricalLine = { ...newSalesLine(), jyj: false, az: false, ydlx: '', yddh: '', kdrq: '' }
  showsStandard = false
  protected sellsFrom = undefined

  rows: LineField[] = [
    this.quantity(),
    { field: 'jhdj', label: '单价', kind: 'money', counts: 'jhdj' },
    { field: 'jhje', label: '金额', kind: 'money', starred: true, counts: 'jhje' },
    { field: 'ydlx', label: '原单类型', kind: 'text' },
    { field: 'yddh', label: '原单单号', kind: 'text' },
    { field: 'kdrq', label: '原单日期', kind: 'date' },
    this.usage(), this.grade(), this.batch(), this.note(),
  ]

  /**
   * The order counts, since only the first lack is told: a line with neither type nor number asks
   * for the type.
   */
  checks: LineCheck<HistoricalLine>[] = [
    missing('ydlx', '原单类型'), missing('yddh', '原单单号'), missing('kdrq', '原单日期'), missing('jhje', '折后单价'),
  ]
}
