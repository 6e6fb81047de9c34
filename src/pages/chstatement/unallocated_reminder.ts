/*
 * Lists order lines whose goods still have to be transferred for processing, with the customer on
 * the card and the ordered, transferred and remaining quantities below. The filters narrow the
 * list by date, order number, customer, remark and goods, body adds the fixed values, and tapping
 * a line opens its order.
 */
import { customerFilters, dates, text, without } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import type { UntransferredLine } from '@/shared/endpoints/stock-reminders'
import { formatQuantity } from '@/shared/numbers'
import { openOrder, SalesLines } from '@/families/customers/sales-lines'
import { goodsFilters, type Figure } from '@/families/report/report'

/** 加工未调拨提醒: ordered goods that are to be processed and haven't been brought there yet */
export default class UnallocatedReminder extends SalesLines<UntransferredLine> {
  endpoint = 'inventory_unAllot' as const
  name = '加工未调拨提醒'

  filters = [
    dates('rqc', 'rqd', { label: '开单日期', preset: 1 }), text('订货单号', 'xtdh'), ...customerFilters(this.client), text('备注', 'bz'),
    ...without(goodsFilters(this.shoop), '商品规格'),
  ]

  /** By order; what else the server could go by stays open. */
  body() { return { ...super.body(), type: 1, ckzt: '', ddlx: '', spgg: '', sm: '' } }

  card({ ddlx, xtdh, lxr, lxdh, shdz }: UntransferredLine): Card { return { title: ddlx, figure: xtdh, contact: [lxr], phone: lxdh, address: shdz } }

  figures({ sl, dw, dbsl, wdbsl }: UntransferredLine): Figure[] {
    // With 30 ordered and 12 transferred, the last figure is 18. It comes with the row and isn't
    // worked out here.
    return [{ label: '订货数量', value: `${formatQuantity(sl)} ${dw}` }, { label: '调拨数量', value: dbsl }, { label: '未调拨数量', value: wdbsl, tone: 'bad' }]
  }

  open({ orderId, djlx }: UntransferredLine) { return openOrder(orderId, djlx) }
}
