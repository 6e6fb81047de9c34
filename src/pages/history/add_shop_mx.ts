import { newSalesLine, type SalesLine } from '@/shared/goods-line'
import { missing, type LineCheck, type LineField } from '@/families/goods/line-editor'
import { PricedLineEditor } from '@/families/goods/priced-line'

/** Goods that were sold on an earlier document */
export interface HistoricalLine extends SalesLine {
  /** 原单类型 */
  ydlx: string
  /** 原单单号 */
  yddh: string
  /** 原单日期 */
  kdrq: string
}

/** 历史明细 */
export default class HistoricalLineEditor extends PricedLineEditor<HistoricalLine> {
  name = '历史'
  shopinfo: HistoricalLine = { ...newSalesLine(), jyj: false, az: false, ydlx: '', yddh: '', kdrq: '' }
  showsStandard = false

  rows: LineField[] = [
    this.quantity(),
    { field: 'jhdj', label: '单价', kind: 'money', counts: 'jhdj' },
    { field: 'jhje', label: '金额', kind: 'money', required: true, counts: 'jhje' },
    { field: 'ydlx', label: '原单类型', kind: 'text', required: true },
    { field: 'yddh', label: '原单单号', kind: 'text', required: true },
    { field: 'kdrq', label: '原单日期', kind: 'date', required: true },
    this.usage(), this.grade(), this.batch(), this.note(),
  ]

  checks: LineCheck<HistoricalLine>[] = [
    missing('ydlx', '原单类型'), missing('yddh', '原单单号'), missing('kdrq', '原单日期'), missing('jhje', '折后单价'),
  ]
}
