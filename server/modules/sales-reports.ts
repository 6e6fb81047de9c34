/*
 * Works out the sales reports from effective bills and stores nothing. A report first narrows the
 * bills by kind, period or state; `soldOn` then opens them into pairs of bill and line and applies
 * the filters and the search. Lists of orders fold those pairs back into distinct bills. Functions
 * such as `lineFacts` and `paymentsOf` gather their data once per call and return a lookup, which
 * then serves row after row.
 */
import { billKinds, isOfKind } from '../../src/shared/bill-kinds'
import { clean, numberOf, rounded, shareOf, sumOf } from '../../src/shared/numbers'
import { emptied, isOrderMoney } from '../calls/amounts'
import type { Body, Call, Module } from '../calls/call'
import { linesOf, type Bill, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { customerFacts } from '../company/customers'
import { daysSince } from '../../src/shared/days'
import { installedOf } from '../goods/installations'
import { deliveryState, progress } from '../goods/order-progress'
import { purchasing } from '../goods/purchasing'
import { advances, receivables } from '../money/receivables'
import { Rows } from '../calls/reply'
import { deliveries as deliveryKinds, orders as orderKinds, returns as returnKinds } from '../../src/shared/sales'
import { customerTexts, found, goodsTexts, groupBy, groupsBy, matches, page, pick, within } from '../calls/select'
import { stockEntries } from '../goods/stock'
import { goodsOf } from '../goods/asked'
import { orderFields } from './stock-reminders'

interface Sold { bill: Bill, line: Row }

/**
 * Takes the period first and returns the test, so that it can go straight into `filter`.
 */
const inPeriod = ({ rqc, rqd }: Body) => ({ header }: Bill) => within(header.kdrq, rqc, rqd)

/** 出库状态 follows from the lines of an order. */
const billFields = orderFields.filter((field) => field !== 'ckzt')

/** The lines of bills that the filters let through */
function soldOn({ body, company }: Call, bills: Bill[]): Sold[] {
  // The search text is kept out of this step, because it may match a bill number or a customer
  // instead of the goods. `found` tests it below on goods, line and header together.
  const goods = goodsOf({ company, body: { ...body, search: '' } })
  // Bills are tested before they are opened into lines, and their order is kept, so a caller that
  // sorts its bills gets sorted lines. In the merged record for the search, the header wins over
  // the line and the line over the goods where field names coincide.
  return bills.filter(({ header }) => matches(header, pick(body, billFields)))
    .flatMap((bill) => linesOf(bill).map((line) => ({ bill, line })))
    .filter(({ bill: { header }, line }) => goods.has(line.spbm) && matches(line, pick(body, ['spdj', 'pc', 'sm']))
      && found({ ...goods.get(line.spbm), ...line, ...header }, body.search, ['xtdh', ...customerTexts, ...goodsTexts]))
}

const party = ['khmc', 'khbm', 'lxr', 'lxdh', 'shdz'] as const

/** What a report tells of a line: its bill, its customer and its goods */
function lineFacts({ goods }: Company) {
  // The index is built once for the report. Each line given to the returned function must have its
  // `spbm` among the company's goods, as the lookup has no fallback.
  const items = new Map(goods.map((item) => [item.spbm, item]))
  return ({ bill: { id, kind, header }, line }: Sold) => ({
    id, djlx: billKinds[kind].name, ...pick(header, ['kdrq', 'xtdh', 'ddlx', ...party]),
    ...pick(line, ['spbm', 'spmc', 'spgg', 'spdj', 'pc', 'dw', 'sl', 'shrq']), ...pick(items.get(line.spbm)!, ['goodsId', 'url']),
  })
}

/** What was sold: delivered lines, and below 0 what came back */
function sales(call: Call) {
  const { body, company } = call
  const factsOf = lineFacts(company)
  // Paging comes before the mapping, so facts are gathered for the rows of one page only.
  const { data, total } = page(soldOn(call, company.bills.effective(...deliveryKinds, ...returnKinds).filter(inPeriod(body))), body)
  const rows = data.map((sold) => {
    // A returned line with `sl` 2 and `jhje` 100 becomes -2 and -100. The unit price `zhdj` keeps
    // its sign, so quantity times price still agrees with the amount.
    const sign = returnKinds.some((kind) => kind === sold.bill.kind) ? -1 : 1
    const { sl, jhdj, jhje } = sold.line
    return { ...factsOf(sold), sl: sign * numberOf(sl), zhdj: numberOf(jhdj), zhje: sign * numberOf(jhje) }
  })
  return new Rows({ rows }, total)
}

const orderFacts = ({ kind, header }: Bill) =>
  ({ djlx: billKinds[kind].name, ...pick(header, ['kdrq', 'xtdh', 'ddlx', ...customerFacts]) })

/** Nothing is left to deliver. */
const finished = ['全部出库', '全部取消']

/** Orders (1) or lines (2) that are to be delivered in a range of days; finished ones only where they are asked for */
function deliveries(call: Call) {
  const { body, company } = call
  const stateOf = deliveryState(company)
  const isMeant = (order: Bill) => body.ckzt ? stateOf(order) === body.ckzt : !finished.includes(stateOf(order))
  // The state is judged for the whole order, the date for each line. An order is therefore listed
  // as soon as one of its lines falls in the range.
  const lines = soldOn(call, company.bills.effective(...orderKinds).filter(isMeant))
    .filter(({ line }) => within(line.shrq ?? '', body.rqc, body.rqd))
  if (Number(body.type) !== 2) {
    // The set compares bills by identity and keeps their first appearance, so an order with three
    // matching lines is one row and counts once in the total.
    const { data, total } = page([...new Set(lines.map(({ bill }) => bill))], body)
    return new Rows({ rows: data.map((order) => ({ ...orderFacts(order), zhzje: order.header.zje, ckzt: stateOf(order) })) }, total)
  }
  const [factsOf, progressOf] = [lineFacts(company), progress(company)]
  const { data, total } = page(lines, body)
  const rows = data.map((sold) => {
    const { wcksl, ...done } = progressOf(sold.bill, sold.line)
    // Days overdue count only while something is undelivered and a date is set. With 5 pieces open
    // and a date 3 days back it is 3; once `wcksl` is 0 it is 0, however late the line was.
    return { ...factsOf(sold), ...done, wcksl, cqts: wcksl && sold.line.shrq ? Math.max(0, daysSince(sold.line.shrq)) : 0 }
  })
  return new Rows({ rows }, total)
}

/** What was asked for, bought, received and installed for the lines of orders, by the ids of those lines */
function preparations(company: Company) {
  // Installations are recorded against delivered lines, so they are reached through `dhmxid`,
  // which holds the `mxid` of the order's line. If two deliveries of one line have 2 and 3
  // installed, `azsl` is 5.
  const bought = purchasing(company)
  const installed = installedOf(company)
  const delivered = company.bills.effective(...deliveryKinds).flatMap(linesOf)
  return (line: Row) => ({
    ...pick(bought.order(line), ['qgsl', 'cgsl', 'rksl']),
    azsl: sumOf(delivered.filter(({ dhmxid }) => dhmxid === line.mxid), (one) => installed(one).azsl),
  })
}

/** How far the lines of orders have got */
function tracked(call: Call) {
  const { body, company } = call
  const [factsOf, progressOf, preparedOf] = [lineFacts(company), progress(company), preparations(company)]
  const { data, total } = page(soldOn(call, company.bills.effective(...orderKinds).filter(inPeriod(body))), body)
  return new Rows(data.map((sold) => {
    const { line } = sold
    const done = progressOf(sold.bill, sold.line)
    // Values a quantity by its share in the line's `sl`, so that cancelled and undelivered money
    // rest on the same base as `jhje`.
    const worth = (quantity: number) => shareOf(line.jhje, quantity, line.sl)
    return { ...factsOf(sold), ...done, ...preparedOf(line), jhje: line.jhje, qxje: worth(done.qxsl), wckje: worth(done.wcksl) }
  }), total)
}

/** For how many days goods may be set aside */
const patience = 7

function heldTooLong(call: Call) {
  const { body, company } = call
  // Exactly 7 days is not yet too long; a bill of 8 days is listed with `cqts` 1. The map is keyed
  // by the line object itself, so the lines that `soldOn` yields must be those same objects, not
  // copies.
  const held = new Map(stockEntries(company).filter(({ kind, bill }) => kind === 'occupied' && daysSince(bill.header.kdrq) > patience)
    .map(({ bill, line, quantity }) => [line, { bill, quantity }]))
  // Newest bills come first. `soldOn` brings back all matching lines of these bills, so those that
  // aren't held have to be filtered out again.
  const bills = [...new Set(Array.from(held.values(), ({ bill }) => bill))].toSorted((one, other) => other.header.kdrq.localeCompare(one.header.kdrq))
  const factsOf = lineFacts(company)
  return page(soldOn(call, bills).filter(({ line }) => held.has(line))
    .map((sold) => ({ ...factsOf(sold), sl: held.get(sold.line)!.quantity, cqts: daysSince(sold.bill.header.kdrq) - patience })), body)
}

const isDeposit = ({ djlx }: Row) => isOfKind(djlx, 'dinhuo')

/** What is paid of each order: in advance with the order (`dhys`) or apart from it (`ysje`), and for its deliveries */
function paymentsOf(company: Company) {
  // A deposit carries the order's number in `xtdh`, any other advance in `gydh`. Both end up under
  // the number by which the order is looked up below.
  const orderOf = (advance: Row) => isDeposit(advance) ? advance.xtdh : advance.gydh
  const advanced = groupsBy(advances(company), orderOf)
  // Keyed by the id of the delivery. Each effective delivery with a total needs an entry, since
  // its lines' shares are calculated from it.
  const settled = new Map(receivables(company).map(({ ybid, jsysje }) => [ybid, jsysje]))
  // One delivery may serve several orders: each has its share of what was paid.
  const delivered = company.bills.effective(...deliveryKinds).flatMap(({ id, header, blocks }) =>
    (blocks.detail ?? []).map(({ dhdid, jhje }): [unknown, number] => [dhdid, header.zje ? settled.get(id)! * numberOf(jhje) / header.zje : 0]))
  // Adds up the shares by order id. Of a delivery worth 1000 with 600 settled, a line of 300
  // brings its order 180. A delivery with a total of 0 brings nothing.
  const paidFor = new Map(groupBy(delivered, ([order]) => order).map((parts) => [parts[0][0], sumOf(parts, ([, paid]) => paid)]))
  return ({ id, header }: Bill) => {
    const rows = advanced.get(header.xtdh) ?? []
    const sum = (some: Row[]) => sumOf(some, ({ ysje }) => ysje)
    const dhys = sum(rows.filter(isDeposit))
    // What was used of an advance is part of what is settled.
    const unused = sumOf(rows, ({ ysje, hxje }) => ysje - hxje)
    // With an advance of 500 of which 200 was used, and 350 settled on deliveries, `paid` is 300 +
    // 350 = 650. Adding the full 500 would count the 200 twice.
    return { dhys, ysje: clean(sum(rows) - dhys), paid: clean(unused + (paidFor.get(id) ?? 0)) }
  }
}

function arrears(call: Call) {
  const { body, company } = call
  const [stateOf, paidOf] = [deliveryState(company), paymentsOf(company)]
  // Without a requested state, finished orders stay in, unlike in `deliveries`: they may still be
  // unpaid.
  const orders = company.bills.effective(...orderKinds).filter((order) => inPeriod(body)(order) && (!body.ckzt || stateOf(order) === body.ckzt))
  const { data, total } = page([...new Set(soldOn(call, orders).map(({ bill }) => bill))], body)
  return new Rows(data.map((order) => {
    const { zje, qxje } = order.header
    // `paid` is split off because it only feeds the balance; the row itself shows `dhys` and
    // `ysje`.
    const { paid, ...advance } = paidOf(order)
    // An order of 1000 with 100 cancelled and 650 paid leaves 250. An overpaid order shows 0, not
    // a negative balance.
    return { ...orderFacts(order), ...advance, ckzt: stateOf(order), zje, qxje: numberOf(qxje), ye: Math.max(0, rounded(zje - numberOf(qxje) - paid, 2)) }
  }), total)
}

export default {
  sale_summary: { right: 'upms:saleSummary:read', run: sales },
  order_reminder: { right: 'upms:orderReminder:read', run: deliveries },
  order_track: {
    right: ['upms:orderTrack:read', 'upms:orderTrackMoney:read'],
    // The rows are the same for both rights; without the money right they pass through `emptied`
    // before they leave.
    run: (call) => call.session.can('upms:orderTrackMoney:read') ? tracked(call) : emptied(tracked(call), isOrderMoney),
  },
  occupy_reminder: { right: 'upms:occupyReminder:read', run: heldTooLong },
  order_arrears: { right: 'upms:orderArrears:read', run: arrears },
} satisfies Module
