import { customerFilters, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { formatDate, getCurrentMonthFirst, getCurrentMonthLast } from '@/core/dates'
import { clean, numberOf } from '@/core/numbers'
import type { Reply } from '@/core/request'
import { PeriodFilter } from '@/families/report/filters'
import { Report, type Figure } from '@/families/report/report'
import { deliveryState, numbered, orderCard, orderType, type ReportedOrder } from './reported-order'

interface OwedOrder extends ReportedOrder {
  /** 欠款 */
  ye: number
  /** 订货金额, and what of it was cancelled */
  zje: number
  qxje: number
  /** Paid in advance, with the order and apart from it */
  dhys: number
  ysje: number
}

const omitted = ['客户名称', '联系人', '联系电话', '所属小区']

/** 订单欠款查询 */
export default class OrderArrears extends Report<OwedOrder> {
  endpoint = 'order_arrears' as const
  name = '订单欠款查询'
  hint = '搜索单号、客户'
  columns = 2

  private number = text('系统单号', 'xtdh')
  filters = [
    new PeriodFilter('rqc', 'rqd', [getCurrentMonthFirst(), getCurrentMonthLast()], '开单日期'), deliveryState(), orderType(), this.number,
    ...customerFilters(this.client).filter(({ label }) => !omitted.includes(label)), text('备注', 'bz'),
  ]

  protected read(reply: Reply<unknown> & { ok: true }) {
    const { rows, total } = super.read(reply)
    return { rows: numbered(rows, this.list.rows.length), total }
  }

  day({ kdrq }: OwedOrder) { return formatDate(kdrq, 3) as string }
  card(row: OwedOrder): Card { return orderCard(row, row.ye) }

  figures({ zje, qxje, dhys, ysje }: OwedOrder): Figure[] {
    return [
      { label: '订货金额', value: clean(numberOf(zje) - numberOf(qxje)) }, { label: '预收金额', value: clean(numberOf(dhys) + numberOf(ysje)) },
    ]
  }

  /** Leaves this order alone in the list. */
  open({ xtdh }: OwedOrder) {
    this.number.value = xtdh
    return this.reload()
  }
}
