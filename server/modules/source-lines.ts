import { billKinds } from '../../src/shared/bill-kinds'
import { formatDate } from '../../src/shared/dates'
import dinhuo from '../../src/shared/field-maps/dinhuo'
import { numberOf } from '../../src/shared/numbers'
import { readersOf, selfChecked } from '../calls/access'
import type { Call, Module } from '../calls/call'
import { linesOf, type Bill, type Row } from '../company/bill-store'
import { cancelLines } from '../goods/cancelling'
import { placeFields } from '../goods/deliveries'
import { deliveryState } from '../goods/order-progress'
import { openWork } from '../goods/processing'
import { buyable } from '../goods/purchasing'
import { whereabouts } from '../goods/stock'
import { deliveries as deliveryKinds, orders as orderKinds } from '../../src/shared/sales'
import { found, matches, page, pick, within } from '../calls/select'
import { openFor, takenBy } from '../kinds/takes'
import { takings } from '../../src/shared/takes'
import { reordered } from './distribution-orders'
import { cancellable } from './orders'
import { offer } from '../goods/source-lines'

const factsOf = ({ header: { xtdh, kdrq } }: Bill) => ({ xtdh, kdrq })

/** What a delivered line says of its goods and prices; its links to other bills end with it. */
const told = dinhuo.orderdetail.map(([key]) => key).filter((key) => !['orderId', 'rowno', 'tcmxid', 'qxsl', 'qxrq'].includes(key))

/** The bills that can be filled with lines that a customer got before */
const replenished = readersOf('dinhuo', 'costdinhuo', 'delivery', 'amountdelivery', 'fenxiao/fenxiao_list')
const season = 90 * 86_400_000

/** What a customer got at an address: in the last three months, or before them. A distributor sees only their own. */
const deliveredLines = (isPast: boolean) => (call: Call) => {
  const { body, company, session } = call
  const { distributor } = session.user
  const khbm = distributor?.khbm ?? body.khbm
  const since = formatDate(Date.now() - season, 3)
  const deliveries = company.bills.effective(...deliveryKinds).filter(({ header }) => header.khbm === khbm
    && (!body.shdz || header.shdz === body.shdz) && header.kdrq < since === isPast)
  const lines = deliveries.flatMap((bill) => linesOf(bill)
    .map((line): Row => ({ ...pick(line, told), ...factsOf(bill) })))
  return offer(call, distributor ? lines.map(reordered(company, distributor)) : lines, 'rows')
}

/** A line of an order with what has become of it; `sl` is what can still be delivered or cancelled. */
function progressOf({ company }: Call) {
  const [delivered, openOf] = [takenBy(company, takings.delivering), openFor(company, takings.delivering)]
  return (order: Bill, line: Row): Row => {
    const open = openOf(line)
    return {
      ...line, ...factsOf(order), orderId: order.id, ybsl: numberOf(line.sl), qxsl: numberOf(line.qxsl), cksl: delivered(line).done, sl: open, ckwglsl: open, bcqxsl: open,
    }
  }
}

const deliverers = readersOf('delivery', 'amountdelivery')

/** What a customer still waits for: of one effective order, or of all for an address */
function waiting(call: Call) {
  const { body: { orderId, khbm, shdz }, company, session } = call
  session.need(...deliverers)
  const orders = company.bills.effective(...orderKinds).filter((order) => orderId
    ? order.id === Number(orderId) : order.header.khbm === khbm && (!shdz || order.header.shdz === shdz))
  const [lineOf, lies] = [progressOf(call), whereabouts(company)]
  const lines = orders.flatMap((order) => linesOf(order).map((line) => lineOf(order, line))).filter(({ sl }) => sl)
    .map((line): Row => ({ ...line, places: lies(line, line.sl).flatMap(([place, sl]) => place ? { ...placeFields(place), sl } : []) }))
  const open = new Set(lines.map(({ mxid }) => mxid))
  return { ...offer(call, lines, 'detail'), machining: orders.flatMap(openWork(company, takings.delivering)).filter(({ detailId }) => open.has(Number(detailId))) }
}

const buyers = readersOf('purchase')

/** What can still be bought or requested: for one order, or for all */
export function toBuy(call: Call) {
  const { body: { orderId, gysbm }, company } = call
  const wantedOf = buyable(company, gysbm)
  const orders = company.bills.effective(...orderKinds).filter(({ id }) => !orderId || id === Number(orderId))
  return offer(call, orders.flatMap((order) => wantedOf(order).map((line) => ({ ...line, ...factsOf(order) }))), 'detail')
}

/** The lines of orders that aren't all delivered: to be cancelled by those who may change the order, or to be delivered */
function openLines(call: Call) {
  if (Number(call.body.ordertype) === billKinds.purchase.lines.type) {
    call.session.need(...buyers)
    return toBuy(call)
  }
  if (Number(call.body.ordertype) === billKinds.delivery.lines.type) return waiting(call)
  const { order, lines } = cancellable(call, call.body)
  const lineOf = progressOf(call)
  return offer(call, lines.map((line) => lineOf(order, line)), 'detail')
}

/** Effective orders from which another bill can be made */
export function pickOrders({ body, company }: Call, isOffered: (order: Bill) => boolean = () => true) {
  const stateOf = deliveryState(company)
  const { search, kdrqFrom, kdrqTo, offset, limit, lczt: _, type: __, gysbm: ___, ...filters } = body
  const rows = company.bills.effective(...orderKinds).filter((order) => isOffered(order)).filter(({ header }) => within(header.kdrq, kdrqFrom, kdrqTo)
    && found(header, search, ['xtdh', 'zbdh', 'khmc', 'khbm', 'lxr', 'lxdh', 'ssxq']))
    .map((order) => ({ ...order.header, zhzje: order.header.zje, ckzt: stateOf(order) }))
  return page(rows.filter((row) => matches(row, filters)), { offset, limit })
}

/** Orders with something left to buy, from a supplier where one is given */
export function pickBuyable(call: Call) {
  const wantedOf = buyable(call.company, call.body.gysbm)
  return pickOrders(call, (order) => wantedOf(order).length > 0)
}

function cancel(call: Call) {
  const items: Row[] = call.body.slaves?.orderDets?.items ?? []
  const { order } = cancellable(call, { orderId: items[0]?.orderId })
  cancelLines(order, items, openFor(call.company, takings.delivering), '出库', call)
}

export default {
  dihou_subsidypresent: { right: replenished, run: deliveredLines(false) },
  dihou_subsidyhistory: { right: replenished, run: deliveredLines(true) },
  // Which right they need depends on the kind of the order.
  delivery_chooseordermx: selfChecked(openLines),
  delivery_chooseorder: { right: [...deliverers, ...readersOf('advancereceived', '现场测量'), ...buyers], run: (call) => Number(call.body.type) === 3 ? pickBuyable(call) : pickOrders(call) },
  dihou_cancel: selfChecked(cancel),
} satisfies Module
