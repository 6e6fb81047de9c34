/*
 * Makes up 231 days of orders with the deliveries, receipts, returns and advances that follow from
 * them, then works the opening stock out backwards. An order may lead to a delivery, and that to
 * one or two receipts and now and then a return, all for the same party. The draws share the
 * generator passed in, so adding, dropping or moving one changes what comes after it. The last two
 * steps read the bill store and must stay behind the loop that fills it.
 */
import { billKinds, type BillDirectory } from '../../src/shared/bill-kinds'
import { daysAgo } from '../../src/shared/days'
import { billsstatistics, countshoopinfo } from '../../src/shared/lines'
import { rounded } from '../../src/shared/numbers'
import { linesOf, type Bill, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { customerOf } from '../company/customers'
import { keyOf } from '../goods/places'
import { movements } from '../goods/stock'
import { pricedGoods } from './prices'
import type { Random } from './random'
import { givenBack } from './returns'
import { settle as settleIn } from './settle'
import { handledBy } from '../company/people'
import { receivingRow } from '../money/receivables'

/** Some months of the dealer's work: each day some orders, most of them soon delivered and paid in one or two parts. */
export function sampleBills(company: Company, random: Random) {
  const { accounts, bills, customers, newId, staff, stock } = company
  const goods = pricedGoods(company)
  const clerks = staff.filter(({ xs }) => xs)
  const designers = staff.filter(({ sj }) => sj)

  function line(discount: number): Row {
    const place = random.pick(stock)
    // Each place in the stock must belong to goods in the priced list; an unknown goodsId fails on
    // the next accesses.
    const item = goods.find(({ goodsId }) => goodsId === place.goodsId)!
    const { spdj, pc, warehouseId, ckbm, ckmc, cwid, cwmc } = place
    // The unit price is the list price times the discount: 100 at 0.88 gives 88. Goods with a bzgg
    // are counted in multiples of it, so a draw of 10 with bzgg 1.44 and fzgg 1 makes 14.4; the
    // others get a small whole number times fzgg.
    const counted: Row = {
      ...item, mxid: newId(), spId: item.goodsId, ybzdj: item.bzdj, spdj, pc, ckid: warehouseId, ckbm, ckmc, cwid, cwmc,
      jk: discount, jhdj: rounded(item.bzdj * discount, 2), xslb: '正常销售', jyj: true, az: true, cbdj: item.bzjj, cbje: 0,
      goods_num: (item.bzgg ? random.whole(4, 60) * item.bzgg : random.whole(1, 4)) * item.fzgg,
    }
    countshoopinfo(counted, 'sl')
    // Set again after the counting, so that sl equals goods_num whatever the counting left in it.
    return { ...counted, sl: counted.goods_num }
  }

  const settle = (amount: number) => settleIn(company, random.pick(accounts), amount)

  function receive(source: Bill, party: Row, bcskje: number, kdrq: string, lczt: string) {
    const { settlement, jszh } = settle(bcskje)
    // The receipt writes off its amount against the delivery it is for, which ybid links to it.
    bills.add('receivables', { ...party, kdrq, lczt, skje: bcskje, jszh, qfdz: true, zy: random.chance(0.2) ? '尾款已结清' : '' }, {
      settlement, prepaid: [],
      writeoff: [receivingRow(company, { ...source.header, ybid: source.id, djlx: '出库单', jsje: source.header.zje, jsysje: 0 }, bcskje)],
    })
  }

  const enteredBy = (clerk: typeof clerks[number]) => ({ ...handledBy(clerk), xgr: clerk.xm })

  for (let ago = 230; ago >= 0; ago--) {
    const kdrq = daysAgo(ago)
    for (let count = random.whole(5, 11); count > 0; count--) {
      const customer = random.pick(customers)
      const clerk = random.pick(clerks)
      const party = { ...customerOf(customer, random.pick(customer.addresses)), ...enteredBy(clerk) }
      const detail = Array.from({ length: random.whole(1, 5) }, () => line(random.pick([1, 0.95, 0.9, 0.88, 0.85])))
      const totals = billsstatistics(detail)
      const zje = rounded(Number(totals.shopsum), 2)
      const isDone = ago > 2 || random.chance(0.5)
      // Nothing of the last 6 days has been delivered, from 7 to 25 days ago about three in four
      // orders, and before that all. An order 10 days old is certainly effective and has a 75%
      // chance of delivery.
      const isDelivered = isDone && (ago > 25 || (ago > 6 && random.chance(0.75)))
      // A deposit is 30% in whole units: 1234.50 gives 370. Without one the empty settlement makes
      // ysje 0 below.
      const deposit = random.chance(isDone ? 0.15 : 0.5) ? settle(rounded(zje * 0.3, 0)) : { settlement: [], jszh: '' }
      const ysje = deposit.settlement[0]?.jsje ?? 0
      // What goes to a building site is ordered with its costs.
      const isCosted = count === 3 && ago % 6 < 2
      // Changes the row in place, so the delivery rows copied from it further down carry the costs
      // too.
      if (isCosted) Object.assign(detail[0], { qtfy: 20 * detail.length })
      const order = bills.add(isCosted ? 'costdinhuo' : 'dinhuo', {
        ...party, kdrq, lczt: isDone ? '生效' : '制订', ddlx: random.chance(0.85) ? '新订' : '补货', dhyj: '手工录入',
        zdsjs: count % 3 ? '' : designers[ago % designers.length].xm,
        ckzt: isDelivered ? '全部出库' : '未出库', zje, sl: totals.shopnumber, ysje, jszh: deposit.jszh, bz: '',
      }, { detail, settlement: deposit.settlement })
      if (!isDelivered) continue

      const delivered = Math.max(0, ago - random.whole(1, 6))
      // Each row gets an id of its own and keeps that of the order row in dhmxid, which ties the
      // two together.
      const delivery = bills.add('delivery', {
        ...party, kdrq: daysAgo(delivered), lczt: '生效', ckyj: '订货出库',
        dhdId: order.id, dhdh: order.header.xtdh, dhrq: kdrq, zje, bz: '',
      }, { detail: detail.map((row) => ({ ...row, mxid: newId(), dhdid: order.id, dhmxid: row.mxid, dhdh: order.header.xtdh, dhrq: kdrq })) })
      // About one delivery in eight stays unpaid, and leaving here skips the return as well.
      if (random.chance(0.12)) continue
      const first = random.chance(0.4) ? rounded(zje * random.pick([0.3, 0.5, 0.7]), 0) : zje
      receive(delivery, party, first, daysAgo(Math.max(0, delivered - random.whole(0, 5))), delivered > 3 ? '生效' : '制订')
      // The rest is paid only for deliveries more than 12 days old, so taking off up to 12 days
      // still gives a date in the past. Of 1000 with 300 paid first, 700 follow.
      if (first < zje && delivered > 12) receive(delivery, party, rounded(zje - first, 2), daysAgo(delivered - random.whole(6, 12)), '生效')
      if (random.chance(0.04)) {
        const returned = givenBack(company, delivery, linesOf(delivery)[0])
        bills.add('returndetail', { ...party, kdrq: daysAgo(Math.max(0, delivered - 3)), lczt: '生效', thyj: '出库单号', zje: returned.jhje, bz: '' }, { detail: [returned] })
      }
    }
    if (!random.chance(0.4)) continue
    const customer = random.pick(customers)
    const ysje = random.whole(1, 20) * 500
    const { settlement, jszh } = settle(ysje)
    const party = { ...customerOf(customer), ...enteredBy(clerks[ago % clerks.length]) }
    bills.add('advancereceived', { ...party, kdrq, lczt: ago > 2 ? '生效' : '制订', skyj: '手工录入', ysje, jszh, zy: '定金' }, { settlement })
  }

  for (const { header } of (Object.keys(billKinds) as BillDirectory[]).flatMap((kind) => bills.of(kind))) {
    // Both draws have two digits, so the time needs no padding. Bills added after this step get
    // their times at the end of newCompany.
    header.cjsj = `${header.kdrq} ${random.whole(10, 19)}:${random.whole(10, 59)}:00`
    header.xgsj = header.cjsj
  }

  // The stock began as large as it must have been for something sensible to be left today.
  const moved = new Map<string, number>()
  for (const { line, quantity } of movements(company)) moved.set(keyOf(line), (moved.get(keyOf(line)) ?? 0) + quantity)
  for (const place of stock) {
    const { bzgg, fzgg } = goods.find(({ goodsId }) => goodsId === place.goodsId)!
    const left = random.chance(0.12) ? 0 : random.whole(2, 90) * (bzgg || 1) * fzgg
    // Opening is what should be left less the net movement: if 50 are to remain and the movements
    // sum to -30, it began with 80. A place without movements opens with what is left.
    place.opening = rounded(left - (moved.get(keyOf(place)) ?? 0), 4)
  }
}
