import { customerFilters, dates, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { formatDate } from '@/core/dates'
import type { GoodsLine } from '@/core/lines'
import { jurisdiction } from '@/core/session'
import { goodsFilters, newShoop, Report, type Figure } from '@/families/report/report'
import { open } from '@/shell/stack'

interface WaitingRow extends GoodsLine {
  kdrq: string | number
  orderId: number
  /** 订单类型 */
  ddlx: string
  xtdh: string
  lxr: string | null
  lxdh: string
  shdz: string
  sl: number
  /** 调拨数量 and 未调拨数量 */
  dbsl: number
  wdbsl: number
}

/** 加工未调拨提醒: ordered goods that are to be processed and haven't been brought there yet */
export default class UnallocatedReminder extends Report<WaitingRow> {
  endpoint = 'inventory_unAllot' as const
  name = '加工未调拨提醒'
  hint = '搜索单号、客户、商品'
  shoop = newShoop()

  filters = [
    dates('rqc', 'rqd', { label: '开单日期', preset: 1 }), text('订货单号', 'xtdh'), ...customerFilters(this.client), text('备注', 'bz'),
    ...goodsFilters(this.shoop).filter(({ label }) => label !== '商品规格'),
  ]

  /** By order; what else the server could go by stays open. */
  body() { return { ...super.body(), type: 1, ckzt: '', ddlx: '', spgg: '', sm: '' } }

  day({ kdrq }: WaitingRow) { return formatDate(kdrq, 3) as string }
  card({ ddlx, xtdh, lxr, lxdh, shdz }: WaitingRow): Card { return { title: ddlx, figure: xtdh, contact: [lxr], phone: lxdh, address: shdz } }
  /** The unit stands beside the quantity. */
  goods(row: WaitingRow) { return { ...row, dw: '' } }

  figures({ sl, dw, dbsl, wdbsl }: WaitingRow): Figure[] {
    return [{ label: '订货数量', value: `${sl} ${dw}` }, { label: '调拨数量', value: dbsl }, { label: '未调拨数量', value: wdbsl, tone: 'bad' }]
  }

  open({ orderId }: WaitingRow) {
    if (jurisdiction('upms:orderForm:index:edit')) return open('/pages/dinhuo/add_order', { id: orderId })
  }
}
