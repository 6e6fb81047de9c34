import { billKinds, billRight, saveRight, type BillDirectory } from '../../src/shared/bill-kinds'
import { remindinfo } from '../../src/shared/config/texts'
import { getNowDay } from '../../src/shared/dates'
import type { Order } from '../../src/shared/kinds/dinhuo'
import { numberOf, sumOf } from '../../src/shared/numbers'
import { everyone, selfChecked } from '../calls/access'
import type { Body, Call, Module } from '../calls/call'
import { billOf } from '../kinds/bill-module'
import { madeOf } from '../kinds/drafts'
import { isEffective, linesOf, type Bill, type Content, type Row } from '../company/bill-store'
import { restoreCancelled } from '../goods/cancelling'
import { noteCosts } from '../goods/costs'
import { deliveryOf } from '../goods/deliveries'
import { checkOffered } from '../goods/goods'
import { goodsModule } from '../goods/goods-module'
import { deliveryState } from '../goods/order-progress'
import { missingOf, purchaseLine, requisitionLine } from '../goods/purchasing'
import { dueOf, paidSince, paidWith } from '../money/order-money'
import { cancelledType, orderPostings } from '../money/postings'
import { amountOf, reprice } from '../money/prices'
import { forbidden, Refusal, type Rows } from '../calls/reply'
import { mustHaveSeen, stamp } from '../calls/seen'
import { page, within } from '../calls/select'
import { partOf } from '../goods/source-lines'
import { shortages } from '../goods/stock'
import { isReserved, openFor, traceTo } from '../kinds/takes'
import { takings } from '../../src/shared/takes'
import { makerOf } from '../company/users'
import { ownDistribution } from './distribution-orders'

const orders = ['dinhuo', 'costdinhuo'] as const

/** Sales and cost orders share their ids, so every call finds either. */
function orderOf({ company }: Call, id: unknown): Bill {
  const order = orders.map((kind) => company.bills.find(kind, id)).find(Boolean)
  if (!order) throw new Refusal('订货单不存在或已被删除！')
  return order
}

/** The order, if the user may change orders of its kind */
function ownOrder(call: Call, { orderId }: Body): Bill {
  const order = orderOf(call, orderId)
  call.session.need(billRight(billKinds[order.kind], 'index:edit'))
  mustHaveSeen(call, order.id, order.header)
  return order
}

function module(kind: (typeof orders)[number]) {
  return goodsModule(kind, {
    noGoods: remindinfo.orderdetail,
    owned: ['sdyl', 'zhzt', 'qxsl', 'qxje'],
    saving(next, { company }, known) {
      const [{ header }, lines] = [next, linesOf(next)]
      checkOffered(company, lines, known)
      Object.assign(header, paidWith(next, company, known), { zje: amountOf(lines), sl: sumOf(lines, ({ sl }) => sl) })
      header.ckzt ??= '未出库'
      // Who approves an order wants to see its profit, whoever has entered it.
      noteCosts(company, lines.filter(({ cbdj }) => !numberOf(cbdj)))
    },
    saveReply(order, { company }) {
      const outOfStockCnt = shortages(company, linesOf(order)).length
      // What isn't there can't stay set aside.
      if (outOfStockCnt && isReserved(order)) order.header.zhzt = ''
      return { orderForm: order.header, outOfStockCnt }
    },
    states: { ckzt: deliveryState },
    loaded: (order, { company }) => ({ bills: paidSince(order, company) }),
    // Whoever enters a cost order knows better what its goods cost.
    committed: (order, { company }) => noteCosts(company, linesOf(order).filter(({ cbdj }) => kind === 'dinhuo' || !numberOf(cbdj))),
    rolledBack: restoreCancelled,
    // An order in force is one, whoever has noted its costs.
    ...kind === 'dinhuo' && { shares: isEffective },
    // The order of a distributor that it was made from can be taken on anew.
    removed({ id }, { company }) {
      for (const { header } of company.bills.effective('fenxiao')) if (header.slzt && header.dhdId === id) Object.assign(header, { lczt: '制订', slzt: 0, dhdId: '' })
    },
  })
}

const salesOrders = module('dinhuo')

/** No order begins as 取消: who asks for that means those of which something was cancelled in these days. */
function listed(call: Call) {
  const list = salesOrders.dihuo_list
  const { ddlx, kdrqFrom, kdrqTo, offset, limit, ...body } = call.body
  if (ddlx !== cancelledType) return list.run(call)
  const meant = new Set(orderPostings(call.company).filter(({ cancelled, day }) => cancelled && within(day, kdrqFrom, kdrqTo)).map(({ bill }) => bill.id))
  const { data } = list.run({ ...call, body: { ...body, limit: Infinity } }) as Rows<Order[]>
  return page(data.filter(({ orderId }) => meant.has(Number(orderId))), { offset, limit })
}

/** Makes another bill out of what the order has still to deliver. */
function follow<Kind extends BillDirectory>(kind: Kind, make: (order: Bill, lines: Row[], call: Call) => Content) {
  return {
    right: billRight(billKinds[kind], 'index:create'),
    run(call: Call) {
      const order = orderOf(call, call.body.orderId)
      if (!call.session.mayRead(order)) throw forbidden()
      if (order.header.lczt !== '生效') throw new Refusal('只有生效状态的订货单才能生成后续单据！')
      const open = openFor(call.company, takings.delivering)
      const lines = linesOf(order).filter(open).map((line) => partOf(line, open(line)))
      const { header, blocks } = make(order, lines, call)
      const bill = call.company.bills.add(kind, {
        ...makerOf(call.session.user), ...header, kdrq: getNowDay(), lczt: '制订', zbdh: '', gldh: order.header.xtdh,
      }, blocks)
      return madeOf(kind, bill.id)
    },
  }
}

/** The customer and the staff of an order, for a bill of the sales side */
const party = ({ header }: Bill): Row => Object.fromEntries(Object.entries(header)
  .filter(([field]) => /^(kh|lx|ss|sh|xs|ywy|dgy|jsr|fhdd|zdsjs|sjsgh)/.test(field)))

function mustHave(lines: Row[]) {
  if (!lines.length) throw new Refusal('订货单没有可生成的商品明细！')
}

const linked = (order: Bill, lines: Row[], { company }: Call): Row[] => lines.map((line) => ({
  ...line, ...traceTo(takings.delivering, { bill: order, line }), mxid: company.newId(), qxsl: '', qxrq: '',
}))

function reserve(call: Call, zhzt: string, message: string) {
  const order = ownOrder(call, call.body)
  if (zhzt && shortages(call.company, linesOf(order)).length) throw new Refusal('库存不足，不能占用！')
  order.header.zhzt = zhzt
  stamp(order.header, call)
  return { message }
}

/** The bill whose prices are to be worked out anew, if the user may change it */
function repriced(call: Call): Bill {
  const { type, orderId } = call.body
  if (Number(type) === 3) return ownDistribution(call)
  const kind = Number(type) === 2 ? 'delivery' : Number(type) === 4 ? 'returndetail' : undefined
  if (!kind) return ownOrder(call, call.body)
  const bill = billOf(call, kind, orderId)
  if (kind === 'delivery' && bill.header.zhzt === '已占货') throw new Refusal(remindinfo.deliveryoccupied)
  call.session.need(saveRight(billKinds[bill.kind]))
  return bill
}

function cancellable(call: Call, body: Body): { order: Bill, lines: Row[] } {
  const order = ownOrder(call, body)
  if (order.header.lczt !== '生效') throw new Refusal('只有生效状态的订货单才能取消明细！')
  const open = openFor(call.company, takings.delivering)
  const lines = linesOf(order).filter(open)
  if (!lines.length) throw new Refusal('订货单的商品已全部出库或取消！')
  return { order, lines }
}

export default {
  ...salesOrders,
  ...module('costdinhuo'),
  dihuo_list: { ...salesOrders.dihuo_list, run: listed },
  shdz_order_edit: everyone(() => ({ shdzEdit: true, ssyj: 0, jszhEdit: true })),
  dihuo_update_dj: selfChecked((call) => {
    const bill = repriced(call)
    if (bill.header.lczt !== '制订') throw new Refusal('只有制订状态的单据才能修改发货地点！')
    reprice(call.company, bill, call.body.fhdd)
    stamp(bill.header, call)
  }),
  dihuo_reserve: selfChecked((call) => reserve(call, '已占货', '占货成功！')),
  dihuo_cancelreserve: selfChecked((call) => reserve(call, '', '已释放占用的库存！')),
  dihou_cancelverify: selfChecked((call) => void cancellable(call, call.body)),
  dihou_generatePurchase: follow('purchase', (order, _lines, call) => {
    const detail = missingOf(call.company, order).map(purchaseLine(call.company))
    return { header: { cgyj: '订货单号', cgy: call.session.user.realname, nbcg: 0, zje: sumOf(detail, ({ je }) => je) }, blocks: { detail } }
  }),
  dihou_generateDelivery: follow('delivery', (order, lines, call) => {
    mustHave(lines)
    return deliveryOf(call.company, order, lines)
  }),
  dihou_generateRequisition: follow('requisition', (order, _lines, call) => {
    const detail = missingOf(call.company, order).map(requisitionLine(call.company))
    const { employee, realname } = call.session.user
    return { header: { qgyj: '订货单号', qgr: realname, qgbm: employee?.rzbm ?? '', qgbmId: employee?.rzbmId ?? '' }, blocks: { detail } }
  }),
  dihou_generatePaymentForm: follow('advancereceived', (order, _lines, { company }) => {
    return { header: { ...party(order), skyj: '订货单号', gydh: order.header.xtdh, ...dueOf(order, company), ysje: 0 }, blocks: { settlement: [] } }
  }),
  dihou_generateDistribution: follow('fenxiao', (order, lines, call) => {
    mustHave(lines)
    return { header: { ...party(order), ddlx: order.header.ddlx, dhdId: order.id }, blocks: { detail: linked(order, lines, call) } }
  }),
} satisfies Module

export { cancellable, follow, mustHave }
