import { billKinds, billRight } from '../../src/shared/bill-kinds'
import { ckztinfo, fxaccept } from '../../src/shared/config/options'
import { remindinfo } from '../../src/shared/config/texts'
import { getNowDay } from '../../src/shared/dates'
import maps from '../../src/shared/field-maps/fenxiao'
import { numberOf, rounded, sumOf } from '../../src/shared/numbers'
import { everyone } from '../calls/access'
import { emptied, isOrderMoney, seesOrderMoney } from '../calls/amounts'
import type { Call, Handler, Module } from '../calls/call'
import { billModule, billOf, makeEffective } from '../kinds/bill-module'
import { linesOf, type Bill, type Content, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import type { Customer, Goods } from '../company/records'
import { checkOffered } from '../goods/goods'
import { progress } from '../goods/order-progress'
import { amountOf, pricesFor } from '../money/prices'
import { Refusal } from '../calls/reply'
import { pick } from '../calls/select'
import { makerOf } from '../company/users'
import { packagesFor } from '../money/packages'
import { homesOf } from '../goods/homes'

const kind = billKinds.fenxiao
/** The order, if the user may change it */
export function ownDistribution(call: Call): Bill {
  call.session.need(billRight(kind, 'create:save'))
  return billOf(call, 'fenxiao', call.body.orderId)
}

function goodsOf({ company }: Call, { spbm }: Row): Goods {
  const item = company.goods.find((one) => one.spbm === spbm)
  if (!item) throw new Refusal(`商品${spbm}不存在！`)
  return item
}

/** What a line costs a distributor: as much as before, as in its package, or else as the goods cost them today */
function distributorPricing(order: Content, call: Call, known?: Bill): (line: Row) => Row {
  const { company, session: { user: { distributor } } } = call
  const { fhdd, kdrq } = order.header
  const { of } = pricesFor(company, { ...distributor ?? order.header, fhdd })
  const packaged = packagesFor(company, { ...distributor, kdrq }).flatMap(({ lines }) => lines)
  // The place of delivery has a say in every price.
  const saved = known && known.header.fhdd === fhdd ? linesOf(known) : []
  return (line) => {
    const before = saved.find((one) => ['mxid', 'spbm', 'spdj', 'pc'].every((field) => (one[field] ?? '') === (line[field] ?? '')))
    if (before) return pick(before, ['bzdj', 'jhdj'])
    const item = goodsOf(call, line)
    const offer = packaged.find(({ goods, cxdj }) => goods === item && cxdj === Number(line.jhdj))
    const { ybzdj, bzdj } = of(line)
    return { bzdj: ybzdj, jhdj: offer?.cxdj ?? bzdj }
  }
}

/** A line with the amounts that follow from its prices */
function priced(line: Row, prices: Row): Row {
  const [quantity, standard, price] = [line.sl, prices.bzdj, prices.jhdj].map(numberOf) as [number, number, number]
  return {
    ...line, ...prices, jk: standard ? rounded(price / standard, 3) : 0, jqje: rounded(standard * quantity, 2), jhje: rounded(price * quantity, 2),
  }
}

/** What a distributor got before, at what an order of it costs them today */
export function reordered(company: Company, distributor: Customer): (line: Row) => Row {
  const { of } = pricesFor(company, distributor)
  return (line) => {
    const { ybzdj, bzdj } = of(line)
    return priced(line, { bzdj: ybzdj, jhdj: bzdj })
  }
}

function prepare(next: Content, call: Call, known?: Bill) {
  const { header, blocks } = next
  const { distributor } = call.session.user
  if (!known && !distributor) throw new Refusal(remindinfo.addfenxiao)
  checkOffered(call.company, linesOf(next), known)
  for (const line of linesOf(next)) {
    goodsOf(call, line)
    if (!(numberOf(line.sl) > 0)) throw new Refusal(`${line.spmc}的订购数量必须大于0！`)
  }
  // Only staff may change the date, and the prices if they see them.
  if (distributor) header.kdrq = known?.header.kdrq ?? getNowDay()
  if (distributor || !seesOrderMoney(call.session)) {
    const pricesOf = distributorPricing(next, call, known)
    blocks.detail = linesOf(next).map((line) => priced(line, pricesOf(line)))
  }
  header.slzt = 0
}

/** The lines of an order with 订货数量, 订货取消 and 出库数量, as the sales order tells that it has become */
function linesWithProgress({ company }: Call): (order: Bill) => Row[] {
  const progressOf = progress(company)
  return (order) => {
    const sale = order.header.slzt ? company.bills.find('dinhuo', order.header.dhdId) : undefined
    const sold = new Map(sale && linesOf(sale).map((line) => [line.mxid, line]))
    return linesOf(order).map((line) => {
      const source = sold.get(line.dhmxid)
      const { qxsl, cksl } = source ? progressOf(sale!, source) : { qxsl: 0, cksl: 0 }
      return { ...line, dhsl: numberOf(source?.sl), dhqx: qxsl, cksl }
    })
  }
}

/** 出库 of an order with these lines */
function deliveryState(lines: Row[]): string {
  const [none, partly, all] = ckztinfo
  if (!sumOf(lines, ({ cksl }) => cksl)) return none
  return sumOf(lines, ({ dhsl, dhqx, cksl }) => dhsl - dhqx - cksl) > 0 ? partly : all
}

/** What a list tells of each order beside its header */
function facts(call: Call): (order: Bill) => Row {
  const linesOfOrder = linesWithProgress(call)
  return (order) => {
    const lines = linesOfOrder(order)
    return { zje: amountOf(lines), slzt: numberOf(order.header.slzt), ckzt: deliveryState(lines) }
  }
}

/** 受理: staff take the order on. From now on it can't be changed. */
function accept({ header }: Bill, { session }: Call) {
  if (session.user.distributor) throw new Refusal('分销订单只能由总部受理！')
  header.slzt = 1
}

/** Accepts an order and makes a sales order of it, whose lines stay linked with those of the distributor. */
function generateOrder(call: Call) {
  const { company, session } = call
  const order = billOf(call, 'fenxiao', call.body.id)
  const { header } = order
  if (header.slzt) throw new Refusal('只能生成“未受理”状态的分销订单！请确认。')
  if (!linesOf(order).length) throw new Refusal(remindinfo.orderdetail)

  const homeOf = homesOf(company)
  const detail = linesOf(order).map((line) => {
    const item = goodsOf(call, line)
    const home = pick(homeOf(item, { spdj: line.spdj, pc: line.pc }), ['ckid', 'ckbm', 'ckmc', 'cwid', 'cwmc'])
    const sold: Row = { ...line, ...home, mxid: company.newId(), spId: item.goodsId, jyj: true, az: true }
    line.dhmxid = sold.mxid
    return sold
  })
  makeEffective(order, call)
  const customer = Object.fromEntries(maps.client.map(([key]) => [key, header[key]]))
  const sale = company.bills.add('dinhuo', {
    ...customer, khId: company.customers.find(({ khbm }) => khbm === header.khbm)?.customerId, ssxqId: header.sxxqId,
    kdrq: getNowDay(), ddlx: header.ddlx, dhyj: kind.name, gldh: header.xtdh, ckzt: ckztinfo[0], tcsp: header.tcsp, bz: header.bz,
    ...makerOf(session.user), zje: amountOf(detail), sl: sumOf(detail, ({ sl }) => sl), ysje: 0, jszh: '',
  }, { detail, settlement: [] })
  header.dhdId = sale.id
  return { id: sale.id }
}

const operations = billModule('fenxiao', {
  facts,
  saving: prepare,
  loaded: (order, call) => ({ detail: linesWithProgress(call)(order) }),
  committed: accept,
  rolledBack() { throw new Refusal('已受理的分销订单不能回退！') },
})

/** Distributors find their own orders, whatever they ask for. */
function list(call: Call) {
  const { khbm, slzt } = call.body
  const accepted = fxaccept.indexOf(slzt)
  const body = { ...call.body, khbm: call.session.user.distributor?.khbm ?? khbm, slzt: accepted < 0 ? '' : accepted }
  return operations.fenxiao_list.run({ ...call, body })
}

const withoutMoney = (run: Handler['run']): Handler['run'] =>
  (call) => seesOrderMoney(call.session) ? run(call) : emptied(run(call), isOrderMoney)

export default {
  ...operations,
  fenxiao_list: { right: billRight(kind, 'read'), run: withoutMoney(list) },
  fenxiao_infobyid: { right: billRight(kind, 'read'), run: withoutMoney(operations.fenxiao_infobyid.run) },
  fenxiao_kdrqedit: everyone(({ session }) => {
    const may = session.user.distributor ? 0 : 1
    return { KdrqEdit: may, priceEdit: may }
  }),
  fenxiao_generateOrder: { right: billRight(kind, 'index:createOrderForms'), run: generateOrder },
} satisfies Module
