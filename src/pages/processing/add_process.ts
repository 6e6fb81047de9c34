/*
 * Edits a settlement with a workshop: a header, a handler and the lines of work being paid for.
 * Lines come from a chooser that is opened with the workshop's code, and are changed in an editor
 * that finds them by index. On loading, the record fills the header and the details fill the
 * lines; on saving, the lines go out numbered, with the ids of removed ones beside them.
 */
import { billKinds } from '@/shared/bill-kinds'
import { getNowDay } from '@/shared/dates'
import type { LoadedBill } from '@/shared/endpoints/bills'
import { blockOf } from '@/shared/header'
import type { Settlement, SettlementLine } from '@/shared/kinds/processing'
import { BillLines } from '@/core/bill-lines'
import { sumOf } from '@/shared/numbers'
import { newHandler } from '@/core/session'
import { BillEditor } from '@/families/bill/bill-editor'
import type { Values } from '@/families/editor/editor'
import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'

/** 加工结算单: what a workshop gets for its work on goods that were brought there */
export default class AddSettlement extends BillEditor {
  kind = billKinds.processing
  protected fillsHandler = true
  savedText = '保存成功!'

  order = blockOf<Settlement>()({ statementId: '', xtdh: '', zbdh: '', lczt: '制订', kdrq: getNowDay(), dwbm: '', jgdw: '', bz: '' })
  client = newHandler()
  orderdetail = new BillLines<SettlementLine>()

  /** 总金额 */
  get shopsum() { return sumOf(this.orderdetail.list, ({ yfje }) => yfje) }
  /**
   * A settlement without lines doesn't count as complete.
   */
  protected get isComplete() { return this.orderdetail.list.length > 0 }

  protected fill(record: Values, { details }: Partial<LoadedBill<'processing'>>) {
    this.takeHeader(record)
    this.orderdetail.fill(details ?? [])
  }

  protected slaves() {
    const { list, delid } = this.orderdetail
    // Numbered anew from 1 at each save, so rowno follows the present order even after removals.
    return { dets: list.map((line, index) => ({ ...line, rowno: index + 1 })), removeIds: delid }
  }

  /** 关联单据 */
  addLines() {
    const { dwbm } = this.order
    return dwbm ? open('/pages/processing/choose_bill', { dwbm }) : toast('请先选择加工单位！')
  }

  /**
   * Type 2 opens the line read-only.
   */
  editLine(index: number) { return open('/pages/processing/add_shop_mx', { type: this.editable ? 1 : 2, index }) }
}
