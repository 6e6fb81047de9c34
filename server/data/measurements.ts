/*
 * Adds twelve bills for each of three kinds, one every second day back from today. measure chooses
 * the goods by category and the customer or order, line prices one measured item, and area or door
 * supplies the measured sizes. Those sizes also decide how a line is counted: by ts for doors, by
 * clmj for tiles and floors.
 */
import { billKinds } from '../../src/shared/bill-kinds'
import { dayAfter, getNowDay } from '../../src/shared/dates'
import { countshoopinfo, type GoodsLine } from '../../src/shared/lines'
import { sumOf } from '../../src/shared/numbers'
import type { Bill, Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { customerOf } from '../company/customers'
import { valuesOf } from '../company/parameters'
import { facts } from '../goods/purchasing'
import { pick } from '../calls/select'
import type { PricedGoods } from './goods'
import { pricedGoods } from './prices'
import { Random } from './random'

const rooms = ['客厅', '厨房', '主卫', '次卫', '书房', '主卧']

/** 测量单 of the last weeks: some for an order, most for customers who are still thinking about one */
export function sampleMeasurements(company: Company) {
  const { bills, customers, newId, staff, stock } = company
  const random = new Random(21001)
  const goods = pricedGoods(company)
  const option = (list: string) => random.pick(valuesOf(company, list))

  // Halving a whole number gives areas in steps of 0.5, such as 25 / 2 = 12.5.
  const area = () => ({ clmj: random.whole(12, 110) / 2 })
  const door = () => {
    const size = `${random.whole(78, 96) * 10}*${random.whole(200, 215) * 10}`
    return { spgg: size, clcc: size, xdcc: size, ts: 1, jjfs: '按面积', ys: option('门业颜色'), kmfx: option('开门方向'), mtx: option('门套线'), sj: option('锁具'), lc: 0 }
  }

  function line(item: PricedGoods, kind: 'ceramic' | 'floor' | 'doorindustry', measured: Row): Row {
    // Takes the first stock entry of the goods for its warehouse and place. Goods without one
    // can't be measured here, as the destructuring would throw.
    const { warehouseId: ckid, ...place } = stock.find(({ goodsId }) => goodsId === item.goodsId)!
    const counted: GoodsLine = {
      ...pick({ ...item, ...place, ckid }, facts), goodsId: item.goodsId, bzdj: item.bzdj, ybzdj: item.bzdj, jk: 1, jhdj: item.bzdj, xslb: '正常销售', jyj: true, az: true,
      sywz: random.pick(rooms), ordertype: billKinds[kind].lines.type, ...measured,
    }
    // countshoopinfo works with the field names of an order line, so its results are renamed to
    // those of a measurement. The old names are taken out of held and don't reach the bill.
    const { goods_num: sl, jqje: zqje, jk: zk, jhdj: zhdj, jhje: zhje, ...held } = countshoopinfo(counted, 'ts' in measured ? 'ts' : 'clmj')
    return { ...held, detailId: newId(), sl, zqje, zk, zhdj, zhje }
  }

  function measure(kind: 'ceramic' | 'floor' | 'doorindustry', categories: RegExp, measured: () => Row) {
    const fitting = goods.filter(({ splb }) => categories.test(splb))
    // An order may hold goods of other kinds as well; only its lines with fitting goods are
    // measured.
    const linesOf = ({ blocks }: Bill) => blocks.detail.filter(({ spbm }) => fitting.some((item) => item.spbm === spbm))
    for (let index = 0; index < 12; index++) {
      const kdrq = dayAfter(getNowDay(), -index * 2)
      // Bills 2, 6 and 10 look for an effective order from before their own day. If there is none,
      // they become measurements without an order, like the others.
      const order = index % 4 === 2 ? bills.effective('dinhuo').find((one) => one.header.kdrq < kdrq && linesOf(one).length) : undefined
      const party = customerOf(random.pick(customers))
      const { xtdh: dhdh, zbdh: dhzbdh, kdrq: dhrq, ddlx } = order?.header ?? {}
      const detail = order
        ? linesOf(order).map(({ spbm, mxid }) => line(fitting.find((item) => item.spbm === spbm)!, kind, { ...measured(), dhdid: order.id, dhmxid: mxid, dhdh, dhrq }))
        : Array.from({ length: random.whole(1, 3) }, () => line(random.pick(fitting), kind, measured()))
      const { xm: cly, gh: clygh } = random.pick(staff)
      // With an order, the customer fields come from its header; the keys of the randomly chosen
      // party only tell which fields to take. The three newest bills stay at 制订.
      bills.add(kind, {
        ...order ? { ...pick(order.header, Object.keys(party)), clyj: '订货单号', dhdId: order.id, dhdh, dhzbdh, dhrq, ddlx } : { ...party, clyj: '手工录入' },
        kdrq, yyrq: kdrq, clrq: kdrq, lczt: index > 2 ? '生效' : '制订', cly, clygh, sfgd: index % 6 === 5 ? 1 : 0,
        cjr: cly, xgr: cly, zje: sumOf(detail, ({ zhje }) => zhje), bz: index % 5 ? '' : '业主在家等，先电话联系',
      }, { detail })
    }
  }

  // The $ asks for a category that ends in 砖, so one such as 瓷砖胶 would not count as tiles.
  measure('ceramic', /砖$|大板/, area)
  measure('floor', /复合地板|强化地板/, area)
  measure('doorindustry', /室内门/, door)
}
