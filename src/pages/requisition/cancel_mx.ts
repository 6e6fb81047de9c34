/*
 * Lets the user pick requisition lines to cancel, showing what was cancelled, purchased and is
 * still open.
 */
import { LineCancelling } from '@/families/source-lines/line-cancelling'

/** 取消请购明细 of an effective requisition */
export default class CancelRequestedLines extends LineCancelling {
  endpoint = 'requisition_chooseCancelDetail' as const
  name = '选择取消请购明细'
  required = '请选择取消请购明细！'
  figures: [string, string][] = [['qxsl', '已取消数量'], ['cgsl', '已采购数量'], ['cgwglsl', '未采购数量']]
  cancels = 'requisition_cancel' as const
  block = 'dets'

  body() {
    // The requisition's editor passes `type` 3; without one it is 1.
    const { id = '', type = 1 } = this.given
    return { ...super.body(), id, type }
  }
}
