import { newSalesLine, type SalesLine } from '@/core/goods-line'
import { LineEditor, missing, type LineCheck, type LineField } from '@/families/goods/line-editor'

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
export default class HistoricalLineEditor extends LineEditor<HistoricalLine> {
  name = '历史'
  shopinfo: HistoricalLine = { ...newSalesLine(), jyj: false, az: false, ydlx: '', yddh: '', kdrq: '' }
  showsStandard = false

  rows: LineField[] = [
    { field: 'goods_num', label: '数量', kind: 'quantity', required: true },
    { field: 'jhdj', label: '单价', kind: 'money', counts: 'jhdj' },
    { field: 'jhje', label: '金额', kind: 'money', required: true, counts: 'jhje' },
    { field: 'ydlx', label: '原单类型', kind: 'text', required: true },
    { field: 'yddh', label: '原单单号', kind: 'text', required: true },
    { field: 'kdrq', label: '原单日期', kind: 'date', required: true },
    { field: 'sywz', label: '使用位置', kind: 'text', placeholder: '请输入或选择', pick: this.clickoffset },
    { field: 'spdj', label: '商品等级', kind: 'choice', required: true, options: '商品等级' },
    { field: 'pc', label: '批次色号', kind: 'text', placeholder: '请输入或选择', pick: this.clickpc },
    { field: 'sm', label: '说明', kind: 'remark', placeholder: '请输入说明信息' },
  ]

  checks: LineCheck<HistoricalLine>[] = [
    missing('ydlx', '原单类型'), missing('yddh', '原单单号'), missing('kdrq', '原单日期'), missing('jhje', '折后单价'),
  ]
}
