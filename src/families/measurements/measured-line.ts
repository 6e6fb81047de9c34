import { newSalesLine } from '@/shared/goods-line'
import type { MeasuredLine } from '@/shared/measurements'
import { numberOf } from '@/shared/numbers'
import { missing, type LineCheck, type LineField } from '../goods/line-editor'
import { needsRate, PricedLineEditor } from '../goods/priced-line'

export const newMeasuredLine = (): MeasuredLine => ({ ...newSalesLine(), dhdh: '' })

/** What every measured line needs */
export const saleChecks: LineCheck<MeasuredLine>[] = [
  missing('spdj', '商品等级'),
  [({ goods_num }) => numberOf(goods_num) === 0, '数量不能为0！'],
  [({ goods_num }) => numberOf(goods_num) < 0, '数量必须大于0！'],
  needsRate,
  missing('jhdj', '折后单价'),
  missing('ckbm', '仓库编码'),
]

/** 测量明细: how much of the goods it takes follows from what was measured. */
export abstract class MeasuredLineEditor<Line extends MeasuredLine> extends PricedLineEditor<Line> {
  name = '测量'
  toggles: [field: string, label: string][] = [['jyj', '计业绩']]
  checks: LineCheck<Line>[] = saleChecks

  /** What every measured line ends with, whatever it is for */
  protected sale(): LineField[] {
    return [
      { field: 'xslb', label: '销售类别', kind: 'choice', options: '销售类别' },
      ...this.place(),
      { field: 'shrq', label: '送货日期', kind: 'date' },
      this.note(),
      { field: 'dhdh', label: '订货单号', kind: 'text', readonly: true },
    ]
  }
}
