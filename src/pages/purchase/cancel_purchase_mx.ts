/*
 * Cancels quantities of purchase lines, with the listing and saving inherited and the endpoints,
 * figures and request body set here.
 */
import { billKinds } from '@/shared/bill-kinds'
import { LineCancelling } from '@/families/source-lines/line-cancelling'

/** 取消采购明细 of an effective purchase */
export default class CancelPurchaseLines extends LineCancelling {
  endpoint = 'entrepot_choosepurchasemx' as const
  name = '选择取消采购明细'
  figures: [string, string][] = [['qxsl', '已取消数量'], ['rksl', '已入库数量'], ['rkwglsl', '未入库数量']]
  cancels = 'purchase_cancel' as const
  block = 'purchaseDets'

  body() {
    // Without a query the type is 1; the purchase page passes 3.
    const { id = '', type = 1 } = this.given
    return { ...super.body(), orderId: id, type, ordertype: billKinds.purchase.lines.type }
  }
}
