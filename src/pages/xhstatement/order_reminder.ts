/*
 * Reports due orders or their single lines, depending on the chosen basis. Two states must be kept
 * apart: asksGoods follows the drawer and decides which filters and hint are offered, while
 * isGoods follows the last request and names what the rows are. A tap on an order switches the
 * basis to goods and reloads with that order's number; a tap on a line opens its order.
 */
import { identityFilters, offeredWhile, serviceFilters, text } from '@/components/filters/declare'
import { TextFilter, type Filter } from '@/components/filters/filter'
import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import { formatDate, getNowDay } from '@/shared/dates'
import type { DueLine, DueOrder } from '@/shared/endpoints/sales-reports'
import { unchosen } from '@/shared/input'
import { openOrder, soldGoods } from '@/families/customers/sales-lines'
import { BasisFilter, deliveryState, orderType, PeriodFilter } from '@/families/report/filters'
import { dayFigure, newShoop, Report, type Figure } from '@/families/report/report'
import { orderCard } from './reported-order'

/**
 * Tells the two row types apart by the field itself, so it holds for a row whatever the drawer
 * says meanwhile.
 */
const isOrder = (row: DueOrder | DueLine): row is DueOrder => 'zhzje' in row

const [byOrder, byGoods] = [{ title: '按订货单', id: 1 }, { title: '按订货商品', id: 2 }]

/** 订单送货提醒: the orders that are due, or their lines */
export default class OrderReminder extends Report<DueOrder | DueLine> {
  endpoint = 'order_reminder' as const
  hint = '搜索单号、客户'
  isNumbered = true
  ppmc = unchosen
  shoop = newShoop()

  basis = new BasisFilter('提醒依据', 'type', [byOrder, byGoods])
  private number = text('系统单号', 'xtdh')
  /**
   * The conditions are functions, so the filters on offer change as soon as another basis is
   * chosen. The period has no start and ends today, which takes in everything overdue.
   */
  filters: Filter[] = [
    this.basis, new PeriodFilter('rqc', 'rqd', ['', getNowDay()], '送货日期'), ...offeredWhile(() => !this.asksGoods, deliveryState(), orderType()), this.number,
    ...identityFilters(this.client), ...offeredWhile(() => !this.asksGoods, ...serviceFilters(), text('备注', 'bz')),
    ...offeredWhile(() => this.asksGoods, ...soldGoods(this), text('说明', 'sm')),
  ]

  /** The rows are lines; the drawer may offer something else already. */
  get isGoods() { return this.asked.type === byGoods.id }
  get asksGoods() { return this.basis.chosen?.id === byGoods.id }
  get name() { return this.isGoods ? '订单送货提醒_按商品' : '订单送货提醒' }

  /** What was typed into a row counts only while that row is there; a choice holds until it is taken back. */
  body() {
    // By order, for example, the text filter sm is hidden, so its key is sent as '' even if
    // something was typed. Hidden filters of other kinds keep their value.
    const hidden = this.filters.filter((filter) => filter instanceof TextFilter && !filter.offered()) as TextFilter[]
    return { ...super.body(), ...Object.fromEntries(hidden.map(({ key }) => [key, ''])) }
  }

  reload(keepPlace = false) {
    // Taken from the drawer, because that is what the coming request asks for.
    this.hint = this.asksGoods ? '搜索单号、商品' : '搜索单号、客户'
    return super.reload(keepPlace)
  }

  day({ kdrq }: DueOrder | DueLine) { return formatDate(kdrq, 3) }

  card(row: DueOrder | DueLine): Card {
    // A line that carries no djlx is titled with the name of the dinhuo kind.
    return isOrder(row) ? orderCard(row, row.zhzje) : { title: row.djlx || billKinds.dinhuo.name, figure: row.xtdh }
  }

  /**
   * The unit is blanked for the goods part; orders have no goods to show.
   */
  goods(row: DueOrder | DueLine) { return isOrder(row) ? undefined : { ...row, dw: '' } }

  figures(row: DueOrder | DueLine): Figure[] {
    if (isOrder(row)) return []
    const { sl, qxsl, cksl, wcksl, shrq, cqts } = row
    return [
      { label: '订货数量', value: sl }, { label: '取消数量', value: qxsl }, { label: '出库数量', value: cksl },
      { label: '未出库数量', value: wcksl }, dayFigure('送货日期', shrq), { label: '超期天数', value: cqts, tone: cqts ? 'warn' : undefined },
    ]
  }

  /** An order shows its lines, a line opens its order. */
  open(row: DueOrder | DueLine) { return isOrder(row) ? this.toOrder(row) : openOrder(row.id, row.djlx) }

  private toOrder({ xtdh }: DueOrder) {
    // Number and basis must both be set before reload. The number filter is offered under either
    // basis, so it isn't blanked by body and the list shows just this order's lines.
    this.number.value = xtdh
    this.basis.chosen = byGoods
    return this.reload()
  }
}
