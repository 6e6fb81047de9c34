import { billKinds } from '@/shared/bill-kinds'
import type { SourceLines } from '@/shared/endpoints/source-lines'
import { LineCancelling, type CancellableLine } from '@/families/source-lines/line-cancelling'

/** 取消订货明细 of an effective order or cost order */
export default class CancelOrderLines extends LineCancelling {
  endpoint = 'delivery_chooseordermx' as const
  name = '选择取消订货明细'
  figures: [string, string][] = [['qxsl', '已取消数量'], ['cksl', '已出库数量'], ['ckwglsl', '未出库数量']]
  cancels = 'dihou_cancel' as const
  block = 'orderDets'

  body() {
    const { id = '', type = 1 } = this.given
    return { ...super.body(), orderId: id, type, ordertype: billKinds.dinhuo.lines.type }
  }

  /** What was ordered; `sl` is the open part of it. */
  protected arrive(row: CancellableLine, reply: SourceLines) { return super.arrive({ ...row, sl: row.ybsl }, reply) }
}
