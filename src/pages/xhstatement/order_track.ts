/*
 * Lists order lines with their progress from request to installation, in a version with quantities
 * alone or one with amounts too. The load call settles which version applies before the base class
 * fetches anything; the heading, note and figures then read that one field. The request body
 * carries a fixed type, so the choice changes what is shown and not what is asked.
 */
import type { Card } from '@/components/list/card'
import type { TrackedLine } from '@/shared/endpoints/sales-reports'
import { formatNum } from '@/shared/numbers'
import { jurisdiction } from '@/core/session'
import { openOrder, SalesLines } from '@/families/customers/sales-lines'
import { dayFigure, type Figure } from '@/families/report/report'
import type { Query } from '@/shell/page'

/** 订单数量跟踪提醒 and 订单金额跟踪提醒: how far each line of an order has got */
export default class OrderTrack extends SalesLines<TrackedLine> {
  endpoint = 'order_track' as const
  columns = 2
  /** 1 quantities alone, 2 amounts as well */
  type: 1 | 2 = 1

  get name() { return this.type === 2 ? '订单金额跟踪提醒' : '订单数量跟踪提醒' }

  load(query: Query) {
    // The name compared here is the one in the query, not the page's own title. Without the
    // permission the page still opens, but with quantities alone.
    if (query.name === '订货金额跟踪查询' && jurisdiction('upms:orderTrackMoney:read')) this.type = 2
    return super.load(query)
  }

  /** What is sent is the same for both. */
  body() { return { ...super.body(), type: 1, ckzt: '', ddlx: '', spgg: '' } }

  card({ ddlx, xtdh, lxr, lxdh, shdz, qgsl, cgsl, rksl, azsl }: TrackedLine): Card {
    return {
      title: `${ddlx} ${xtdh}`, contact: [lxr], phone: lxdh, address: shdz, folded: true,
      details: [['请购数量', qgsl], ['采购数量', cgsl], ['入库数量', rksl], ['安装数量', azsl]],
    }
  }

  note({ sl, dw, jhje }: TrackedLine) { return `${sl}${dw}${this.type === 2 ? ` ￥${formatNum(jhje)}` : ''}` }

  figures({ shrq, cksl, qxsl, wcksl, qxje, wckje }: TrackedLine): Figure[] {
    // Built for both versions, but spread into the result only for type 2.
    const amounts = [{ label: '取消金额', value: `￥${qxje}` }, { label: '未出库金额', value: `￥${wckje}` }]
    return [
      dayFigure('送货日期', shrq), { label: '出库数量', value: cksl }, { label: '取消数量', value: qxsl },
      { label: '未出库数量', value: wcksl }, ...this.type === 2 ? amounts : [],
    ]
  }

  open({ id, djlx }: TrackedLine) { return openOrder(id, djlx) }
}
