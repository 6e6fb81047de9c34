/*
 * Declares how one line of an order is entered: its empty values, toggles, rows and checks, on top
 * of the shared editor for priced lines. A second editor derives from it for orders that are
 * closed to changes and swaps some rows.
 */
import { newSalesLine } from '@/shared/goods-line'
import type { OrderedLine } from '@/shared/kinds/dinhuo'
import { numberOf } from '@/shared/numbers'
import { missing, type LineCheck, type LineField } from '@/families/goods/line-editor'
import { needsRate, PricedLineEditor } from '@/families/goods/priced-line'

/** 订货明细 */
export class OrderLine extends PricedLineEditor<OrderedLine> {
  name = '订货'
  shopinfo: OrderedLine = { ...newSalesLine(), cbdj: 0, cbje: 0 }
  toggles: [field: string, label: string][] = [['jyj', '计业绩'], ['jg', '加工'], ['cl', '测量'], ['az', '安装']]

  rows: LineField[] = [
    this.quantity('订购数量'), ...this.packages(),
    { field: 'ts', label: '套数', kind: 'figure' },
    ...this.prices(), this.usage(),
    { field: 'spgg', label: '商品规格', kind: 'text' },
    this.grade(), this.batch(),
    { field: 'xslb', label: '销售类别', kind: 'choice', options: '销售类别' },
    ...this.place(),
    { field: 'shrq', label: '送货日期', kind: 'date' },
    this.note(),
  ]

  checks: LineCheck<OrderedLine>[] = [
    missing('spdj', '商品等级'),
    [(line) => numberOf(line.goods_num) === 0, '订购数量不能为0！'],
    needsRate,
    missing('jhdj', '折后单价'),
    missing('ckbm', '仓库编码'),
  ]

  /** Cut goods start from a plain tile. */
  is_yj(field: string) {
    // Runs first, so that the test below sees `jg` as the base class leaves it.
    super.is_yj(field)
    // Either way the note in `sm` is replaced, typed text included; the other toggles leave it
    // alone.
    if (field === 'jg') this.shopinfo.sm = this.shopinfo.jg ? '基础砖' : ''
  }
}

/** 订货明细 of an order that can't be changed */
export class ShowOrderLine extends OrderLine {
  constructor() {
    super()
    Object.assign(this.shopinfo, { jyj: false, az: false, qxsl: '', qxrq: '' })
    // Filters the rows that the parent's field initializers have built, which is why `super()`
    // comes first.
    this.rows = [
      ...this.rows.filter(({ field }) => field !== 'spgg'),
      { field: 'qxrq', label: '取消日期', kind: 'date' },
      { field: 'qxsl', label: '取消数量', kind: 'figure' },
    ]
  }
}
