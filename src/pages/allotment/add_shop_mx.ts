/*
 * Edits one line of goods of a transfer, with a place on either side. `load` builds the rows for
 * the base class, and the two pickers read the warehouses from the bill's header before they open
 * a chooser. What is chosen lands in `shopinfo`, which the chooser reaches through `client`.
 */
import type { TransferLine } from '@/shared/kinds/allotment'
import { newLine } from '@/shared/goods-line'
import { numberOf } from '@/shared/numbers'
import { chooseLocation } from '@/families/choosers/goods'
import { LineEditor, missing, type LineCheck, type LineField } from '@/families/goods/line-editor'
import { toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'

/** 调拨明细; with `type` 1 with what the goods cost */
export default class TransferLineEditor extends LineEditor<TransferLine> {
  name = '调拨'
  shopinfo: TransferLine = { ...newLine(), ts: '', cbdj: '', cbje: '', dccw: '', dccwId: '', drcw: '', drcwId: '' }
  protected leading = ['cbdj', 'cbje', 'dccw', 'drcw']
  rows: LineField[] = []
  checks: LineCheck<TransferLine>[] = [missing('spdj', '商品等级'), [(line) => numberOf(line.goods_num) === 0, '数量不能为0！']]

  /**
   * The rows are built on loading, since `type` decides whether the two cost rows follow 套数. They
   * are in place when `super.load()` runs.
   */
  load({ type }: Query = {}) {
    const costs: LineField[] = [{ field: 'cbdj', label: '成本单价', kind: 'money', counts: 'cbdj' }, { field: 'cbje', label: '成本金额', kind: 'money', counts: 'cbje' }]
    this.rows = [
      this.quantity(), ...this.packages(), { field: 'ts', label: '套数', kind: 'figure' }, ...type === '1' ? costs : [],
      this.grade(), this.batch(),
      { field: 'dccw', label: '调出仓位', kind: 'text', readonly: true, pick: this.clickDc, clear: () => Object.assign(this.shopinfo, { dccw: '', dccwId: '' }) },
      { field: 'drcw', label: '调入仓位', kind: 'text', readonly: true, pick: this.clickDr, clear: () => Object.assign(this.shopinfo, { drcw: '', drcwId: '' }) },
      { field: 'pf', label: '平方', kind: 'figure', readonly: true }, this.note(),
    ]
    super.load()
  }

  /** Where the chooser of places writes */
  get client() { return this.shopinfo }
  /** What the goods cost has rows of its own. */
  get amount() { return undefined }

  /**
   * A place is looked for inside one warehouse, so with an empty `ckbm` the user gets `refusal` as
   * a toast and no chooser opens.
   */
  private choosePlace(ckbm: string, ckmc: string, side: '调出仓位' | '调入仓位', refusal: string) {
    return ckbm ? chooseLocation(side, { ckbm, ckmc }) : toast(refusal)
  }

  clickDc() {
    const { dcbm, dcck } = this.bill.order
    return this.choosePlace(dcbm, dcck, '调出仓位', '请先选择主表调出编码！')
  }

  clickDr() {
    const { drbm, drck } = this.bill.order
    return this.choosePlace(drbm, drck, '调入仓位', '请先选择主表调入编码！')
  }
}
