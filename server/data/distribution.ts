/*
 * Makes orders of the 分销 kind in two passes that share one helper, place. The first goes through
 * the existing sales orders of dealers and gives each an accepted counterpart, with references in
 * both directions. The second invents waiting orders of the last days from goods in stock. Both
 * passes see only customers whose channel is 分销.
 */
import { daysAgo } from '../../src/shared/days'
import maps from '../../src/shared/field-maps/fenxiao'
import { countshoopinfo } from '../../src/shared/lines'
import { rounded } from '../../src/shared/numbers'
import { linesOf, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import type { Customer } from '../company/records'
import { valuesOf } from '../company/parameters'
import { pricedGoods } from './prices'
import { Random } from './random'
import { distributorBlock } from '../company/customers'

/** 分销订单: those that the dealer has accepted have become sales orders, the latest ones still wait. */
export function sampleDistribution(company: Company) {
  const { bills, customers, newId, parameters, stock } = company
  const goods = pricedGoods(company)
  const random = new Random(40004)
  const distributors = new Map(customers.filter(({ xsqd }) => xsqd === '分销').map((customer) => [customer.khbm, customer]))
  // The first item of each pair in the field map names a detail field; place copies just these
  // from a line and fills a missing one with ''.
  const fields = maps.orderdetail.map(([key]) => key)

  function place(customer: Customer, header: Row, lines: Row[]) {
    const cjr = customer.addresses[0].lxr
    const detail = lines.map((line, index): Row => ({
      ...Object.fromEntries(fields.map((field) => [field, line[field] ?? ''])), mxid: newId(), rowno: index + 1, dhmxid: line.mxid,
    }))
    // The header is spread last, so what a caller passes wins over the defaults, as ddlx does. It
    // must hold kdrq, since the time of entry is built from it.
    return bills.add('fenxiao', {
      ...distributorBlock(customer), fhdd: valuesOf({ parameters }, '发货地点')[0], zbdh: '', ddlx: '新订', bz: '', tcsp: '', cjr, xgr: cjr,
      cjsj: `${header.kdrq} 09:${random.whole(10, 59)}:00`, ...header,
    }, { detail })
  }

  // toReversed works on a copy, so the order of the bills themselves stays as it is.
  for (const order of bills.of('dinhuo').toReversed()) {
    const customer = distributors.get(order.header.khbm)
    if (!customer) continue
    const { kdrq, ddlx } = order.header
    const { header } = place(customer, { kdrq, ddlx, lczt: '生效', slzt: 1, dhdId: order.id }, linesOf(order))
    // The sales order gets the number of the new bill, which in turn keeps the id of the order in
    // dhdId. Both ends have to be set for the two to be found from each other.
    Object.assign(order.header, { dhyj: '分销订单', gldh: header.xtdh })
  }

  function wanted(): Row {
    const { goodsId, spdj, pc } = random.pick(stock)
    // Stock knows only the id, so each goodsId in stock must also be among the priced goods.
    const item = goods.find((one) => one.goodsId === goodsId)!
    // The dealer pays 75% of the standard price: 168 becomes 126. The quantity is in whole boxes:
    // 5 boxes of 2 pieces with 0.72 each make 7.2. Goods without a box size count as 1 to a box.
    const line: Row = {
      ...item, ybzdj: item.bzdj, spdj, pc, jk: 0.75, jhdj: rounded(item.bzdj * 0.75, 2), sywz: '', xslb: '',
      goods_num: rounded(random.whole(2, 20) * (item.bzgg || 1) * item.fzgg, 4),
    }
    countshoopinfo(line, 'sl')
    return { ...line, sl: line.goods_num }
  }

  // The first dealer's orders begin nine days back, those of the others three, and both move
  // towards today.
  for (const [index, customer] of [...distributors.values()].entries())
    for (let ago = index ? 3 : 9; ago >= 0; ago -= random.whole(1, 2))
      place(customer, {
        kdrq: daysAgo(ago), lczt: '制订', slzt: 0, ddlx: random.chance(0.7) ? '新订' : '补货', bz: random.chance(0.3) ? '客户急用，请尽快安排' : '',
      }, Array.from({ length: random.whole(1, 4) }, wanted))
}
