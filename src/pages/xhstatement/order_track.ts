import type { Card } from '@/components/list/card'
import { formatNum } from '@/shared/numbers'
import { openOrder, SalesLines, type SalesLine } from '@/families/customers/sales-lines'
import { dayFigure, type Figure } from '@/families/report/report'
import type { Query } from '@/shell/page'

/** Quantities: 出库, 取消, 未出库, 请购, 采购, 入库 and 安装; amounts: 折后金额, 取消金额 and 未出库金额 */
type Progress = Record<'cksl' | 'qxsl' | 'wcksl' | 'qgsl' | 'cgsl' | 'rksl' | 'azsl' | 'jhje' | 'qxje' | 'wckje', number>

interface TrackedLine extends SalesLine, Progress {
  /** The order */
  id: number
  ddlx: string
  /** 送货日期 */
  shrq: string | number
}

/** 订单数量跟踪提醒 and 订单金额跟踪提醒: how far each line of an order has got */
export default class OrderTrack extends SalesLines<TrackedLine> {
  endpoint = 'order_track' as const
  columns = 2
  /** 1 quantities alone, 2 amounts as well */
  type: 1 | 2 = 1

  get name() { return this.type === 2 ? '订单金额跟踪提醒' : '订单数量跟踪提醒' }

  load(query: Query) {
    if (query.name === '订货金额跟踪查询') this.type = 2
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
    const amounts = [{ label: '取消金额', value: `￥${qxje}` }, { label: '未出库金额', value: `￥${wckje}` }]
    return [
      dayFigure('送货日期', shrq), { label: '出库数量', value: cksl }, { label: '取消数量', value: qxsl },
      { label: '未出库数量', value: wcksl }, ...this.type === 2 ? amounts : [],
    ]
  }

  open({ id }: TrackedLine) { return openOrder(id) }
}
