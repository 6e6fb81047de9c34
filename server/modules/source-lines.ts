import { formatDate, getNowDay } from '../../src/core/dates'
import dinhuo from '../../src/core/field-maps/dinhuo'
import { clean, numberOf, shareOf, sumOf } from '../../src/core/numbers'
import { readersOf, selfChecked } from '../core/access'
import type { Call, Module } from '../core/backend'
import type { Bill, Row } from '../core/bill-store'
import { picturesOf } from '../core/goods-pictures'
import { Refusal } from '../core/reply'
import { found, page, pick } from '../core/select'
import { undelivered } from '../core/stock'
import { cancellable } from './orders'

/** One page of lines that can be picked, with the pictures of their goods */
function offer({ body, company }: Call, lines: Row[], name: 'detail' | 'rows') {
  const { data, total } = page(lines.filter((line) => found(line, body.search, ['xtdh', 'spbm', 'spmc'])), body)
  const { image, ...pictures } = picturesOf(company, data as Row[])
  return { [name]: data, total, ...pictures, image: image.map(({ bill_id, goodsurl }) => ({ billId: bill_id, url: goodsurl })) }
}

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
  const since = formatDate(Date.now() - season, 3) as string
  const deliveries = company.bills.effective('delivery').filter(({ header }) => header.khbm === khbm
    && (!body.shdz || header.shdz === body.shdz) && header.kdrq < since === isPast)
  const lines = deliveries.flatMap((bill) => (bill.blocks.detail ?? [])
    .map((line) => ({ ...pick(line, told), ...factsOf(bill) })))
  return offer(call, lines, 'rows')
}

/** The lines of an order that aren't all delivered; `sl` is what is open of them. */
function openLines(call: Call) {
  const { order, lines } = cancellable(call, call.body)
  const openOf = undelivered(call.company)
  return offer(call, lines.map((line): Row => {
    const [ordered, cancelled, open] = [numberOf(line.sl), numberOf(line.qxsl), openOf(order, line)]
    return {
      ...line, ...factsOf(order), orderId: order.id, ybsl: ordered, qxsl: cancelled, cksl: clean(ordered - cancelled - open),
      sl: open, ckwglsl: open, bcqxsl: open,
    }
  }), 'detail')
}

/** Cancels all that was asked for, or nothing. */
function cancel(call: Call) {
  const items: Row[] = call.body.slaves?.orderDets?.items ?? []
  const { order, lines } = cancellable(call, { orderId: items[0]?.orderId })
  const openOf = undelivered(call.company)
  const asked = new Map(items.map((item) => [Number(item.mxid), item]))
  const cancelled = lines.filter(({ mxid }) => asked.has(mxid)).map((line) => ({ line, quantity: Number(asked.get(line.mxid)!.bcqxsl) }))
  if (cancelled.length < items.length) throw new Refusal('取消失败！部分明细已出库或已取消，请刷新后重试！')
  if (!cancelled.every(({ quantity }) => quantity > 0)) throw new Refusal('本次取消数量不能为0，不允许取消，请确认！')
  if (cancelled.some(({ line, quantity }) => quantity > openOf(order, line))) throw new Refusal('取消失败！本次取消数量不允许大于未出库数量，请确认！')

  const [qxr, qxrq] = [call.session.user.realname, getNowDay()]
  const records = cancelled.map(({ line, quantity }): Row => {
    const { mxid, spId, spbm, spmc, spgg, spdj, pc, dw, sywz, jhdj, jhje, sl } = line
    const before = numberOf(line.qxsl)
    Object.assign(line, { qxsl: clean(before + quantity), qxrq })
    // A line that is cancelled bit by bit ends up at nothing.
    const qxje = clean(shareOf(jhje, line.qxsl, sl) - shareOf(jhje, before, sl))
    return {
      detailId: mxid, spId, spbm, spmc, spgg, spdj, pc, dw, sywz, zhdj: jhdj, qxsl: quantity, qxje,
      qxr, qxrq, sm: asked.get(mxid)!.sm,
    }
  })
  const all = order.blocks.cancel = [...order.blocks.cancel ?? [], ...records]
  Object.assign(order.header, { qxsl: sumOf(all, ({ qxsl }) => qxsl), qxje: sumOf(all, ({ qxje }) => qxje) })
}

export default {
  dihou_subsidypresent: { right: replenished, run: deliveredLines(false) },
  dihou_subsidyhistory: { right: replenished, run: deliveredLines(true) },
  // Which right they need depends on the kind of the order.
  delivery_chooseordermx: selfChecked(openLines),
  dihou_cancel: selfChecked(cancel),
} satisfies Module
