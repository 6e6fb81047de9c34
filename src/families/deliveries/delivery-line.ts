/*
 * Governs how one line of goods in a delivery is edited: which rows it shows, which are closed and
 * what is checked. An order number in `dhdh` drives much of this: the agreed fields are then
 * closed, and two of the checks are skipped. The quantity variant inherits it all, hides the money
 * and frees one field.
 */
import { isEmpty } from '@/shared/field-maps'
import { newSalesLine } from '@/shared/goods-line'
import type { DeliveredLine } from '@/shared/kinds/delivery'
import type { GoodsLine } from '@/shared/lines'
import { numberOf } from '@/shared/numbers'
import { missing, type LineCheck, type LineField } from '../goods/line-editor'
import { needsRate, PricedLineEditor } from '../goods/priced-line'

/** What was agreed in the order stays as it is. */
const agreed = ['jk', 'jhdj', 'jhje', 'xslb']
const isOrdered = ({ dhdh }: DeliveredLine) => !isEmpty(dhdh)
/**
 * Lets an ordered line pass the check: with `dhdh` filled an empty `jhdj` is accepted, since
 * `isClosed` keeps that field shut and the user couldn't fill it in.
 */
const unlessOrdered = ([fails, message]: LineCheck<DeliveredLine>): LineCheck<DeliveredLine> => [(line) => !isOrdered(line) && fails(line), message]

/** 出库明细 */
export class DeliveryLine extends PricedLineEditor<DeliveredLine> {
  name = '出库'
  shopinfo: DeliveredLine = { ...newSalesLine(), dhdh: '', dhrq: '' }
  toggles: [field: string, label: string][] = [['jyj', '计业绩'], ['jg', '加工'], ['az', '安装']]

  rows: LineField[] = [
    this.quantity(), ...this.packages(),
    { field: 'ts', label: '套数', kind: 'figure' },
    ...this.prices(), this.usage(), this.grade(), this.batch(),
    { field: 'xslb', label: '销售类别', kind: 'choice', options: '销售类别' },
    ...this.place(), this.note(),
    { field: 'pf', label: '平方', kind: 'figure', readonly: true },
    { field: 'dhdh', label: '订货单号', kind: 'text', readonly: true },
    { field: 'dhrq', label: '订货日期', kind: 'date' },
  ]

  checks: LineCheck<DeliveredLine>[] = [
    missing('spdj', '商品等级'),
    [({ goods_num }) => numberOf(goods_num) === 0, '数量不能为0！'],
    unlessOrdered(needsRate), unlessOrdered(missing('jhdj', '折后单价')),
    missing('ckbm', '仓库编码'),
  ]

  protected isAgreed(line: DeliveredLine) { return isOrdered(line) }
  /**
   * `dhrq` is closed on every line, although its row isn't marked readonly; the agreed fields are
   * closed only while `dhdh` is filled.
   */
  isClosed(row: LineField) { return super.isClosed(row) || row.field === 'dhrq' || (agreed.includes(row.field) && isOrdered(this.shopinfo)) }

  /** Goods without a standard price get theirs from the user. */
  protected offeredPrice({ bzdj }: GoodsLine) { return numberOf(bzdj) ? bzdj : '' }
}

/** 数量出库明细 */
export class QuantityDeliveryLine extends DeliveryLine {
  name = '数量出库'

  constructor() {
    super()
    this.hideMoney()
  }

  /**
   * Here `xslb` stays open even on an ordered line, unless the whole editor is readonly.
   */
  isClosed(row: LineField) { return row.field === 'xslb' ? this.readonly : super.isClosed(row) }
}
