/*
 * Describes one line of returned goods: its empty record, the rows of its editor and the checks on
 * it. The delivery number ties these together: it decides whether the price is agreed and, with
 * the delivery's id and the user's right, whether the delivery can be opened. The second class
 * does the same for returns without money.
 */
import { billKinds, billRight } from '@/shared/bill-kinds'
import { isEmpty } from '@/shared/field-maps'
import { newSalesLine } from '@/shared/goods-line'
import { unchosen } from '@/shared/input'
import type { ReturnedLine } from '@/shared/kinds/returndetail'
import { numberOf } from '@/shared/numbers'
import { jurisdiction } from '@/core/session'
import { open } from '@/shell/stack'
import { missing, type LineCheck, type LineField } from '../goods/line-editor'
import { needsRate, PricedLineEditor } from '../goods/priced-line'

/** 退货明细 */
export class ReturnLine extends PricedLineEditor<ReturnedLine> {
  name = '退货'
  shopinfo: ReturnedLine = { ...newSalesLine(), az: false, thlb: unchosen, ckdh: '', ckrq: '', ckdid: '' }
  toggles: [field: string, label: string][] = [['jyj', '计业绩']]
  protected delivery = billKinds.delivery
  protected sellsFrom = undefined

  rows: LineField[] = [
    this.quantity(), ...this.packages(),
    { field: 'ts', label: '套数', kind: 'figure' },
    ...this.prices(), this.usage(), this.grade(), this.batch(),
    { field: 'thlb', label: '退货类别', kind: 'choice', options: '销售退货类别' },
    ...this.place(),
    { field: 'ckdh', label: '出库单号', kind: 'text', readonly: true, pick: this.clicck },
    { field: 'ckrq', label: '出库日期', kind: 'date' },
    this.note(),
  ]

  checks: LineCheck<ReturnedLine>[] = [
    missing('spdj', '商品等级'),
    [({ goods_num }) => numberOf(goods_num) === 0, '数量不能为0！'],
    needsRate, missing('jhdj', '折后单价'),
    missing('ckbm', '仓库编码'),
  ]

  /**
   * A price typed by hand ends the agreement, even where the line still names its delivery.
   */
  protected isAgreed({ ckdh }: ReturnedLine) { return !isEmpty(ckdh) && !this.typedPrice }
  /**
   * Read when asked, so a subclass with another `delivery` is checked for the right to that kind.
   */
  private get leadsToDelivery() { return Boolean(this.shopinfo.ckdid) && jurisdiction(billRight(this.delivery, 'index:edit')) }

  /** The delivery can always be looked at, and never changed here. */
  isClosed(row: LineField) {
    // Closed here means that there is nothing to open: without `ckdid`, `clicck` would have no id
    // to pass.
    if (row.field === 'ckdh') return !this.leadsToDelivery
    return row.field === 'ckrq' || super.isClosed(row)
  }

  /** The goods list says what is installed; nothing that comes back is. */
  protected finished() { return { ...super.finished(), az: false } }

  clicck() { return open(this.delivery.editor, { id: this.shopinfo.ckdid }) }
}

/** 数量退货明细 */
export class QuantityReturnLine extends ReturnLine {
  name = '数量退货'
  protected delivery = billKinds.amountdelivery

  constructor() {
    super()
    // Has to follow `super()`, which fills `rows` and `checks`.
    this.hideMoney()
  }
}
