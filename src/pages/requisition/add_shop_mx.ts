/*
 * Edits one line of a requisition. `rows` describes the fields on screen, `checks` what must hold
 * before the line is accepted, and both work on `shopinfo`. The supplier is picked on another
 * page, which writes its answer through `client`.
 */
import type { RequestedLine } from '@/shared/kinds/requisition'
import { newLine } from '@/shared/goods-line'
import { unchosen } from '@/shared/input'
import { numberOf } from '@/shared/numbers'
import { chooseSupplier } from '@/families/choosers/counterparts'
import { LineEditor, missing, type LineCheck, type LineField } from '@/families/goods/line-editor'

/** 请购明细 */
export default class RequisitionLine extends LineEditor<RequestedLine> {
  name = '请购'
  /**
   * A new goods line plus the fields that a requisition adds. The supplier's code starts as not
   * chosen, its name as empty.
   */
  shopinfo: RequestedLine = { ...newLine(), ts: '', dhrq: '', gysbm: unchosen, gysmc: '', dhdh: '' }

  rows: LineField[] = [
    this.quantity(), ...this.packages(), { field: 'ts', label: '套数', kind: 'figure' },
    this.grade(), this.batch(),
    { field: 'dhrq', label: '到货日期', kind: 'date' },
    {
      field: 'gysbm', label: '供应商编码', kind: 'text', readonly: true, pick: () => chooseSupplier('供应商', { qy: true }),
      // Clears code and name together. The name is read-only, so it would otherwise remain beside
      // an empty code. The line is then as it was before a supplier was picked.
      clear: () => Object.assign(this.shopinfo, { gysbm: unchosen, gysmc: '' }),
    },
    { field: 'gysmc', label: '供应商名称', kind: 'text', readonly: true },
    { field: 'pf', label: '平方', kind: 'figure', readonly: true }, { field: 'dhdh', label: '订货单号', kind: 'text', readonly: true },
    this.note(),
  ]

  /**
   * A check names the state that is refused, together with its message: the function returns true
   * when the quantity is zero.
   */
  checks: LineCheck<RequestedLine>[] = [missing('spdj', '商品等级'), [(line) => numberOf(line.goods_num) === 0, '数量不能为0！']]

  /** Where the supplier chooser writes */
  get client() { return this.shopinfo }
  /** Nobody knows yet what they will cost. */
  get amount() { return undefined }
}
