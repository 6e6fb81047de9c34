import { ordertype } from '../../src/core/config/lines'
import { dayAfter, getNowDay } from '../../src/core/dates'
import { countshoopinfo, type GoodsLine } from '../../src/core/lines'
import { sumOf } from '../../src/core/numbers'
import type { Row } from '../core/bill-store'
import type { Company } from '../core/company'
import { customerOf } from '../core/customers'
import { valuesOf } from '../core/parameters'
import { pick } from '../core/select'
import type { PricedGoods } from './goods'
import { pricedGoods } from './prices'
import { Random } from './random'

/** What is measured of some goods, and which of it the arithmetic starts from */
interface Measuring {
  kind: 'ceramic' | 'floor' | 'doorindustry'
  fits: RegExp
  starts: 'clmj' | 'ts'
  measure: (random: Random) => Row
}

/** 测量单 of the last weeks: some for an order, most for customers who are still thinking about one */
export function sampleMeasurements(company: Company) {
  const { bills, customers, newId, staff, stock } = company
  const random = new Random(21001)
  const goods = pricedGoods(company)
  const today = getNowDay()
  const rooms = ['客厅', '厨房', '主卫', '次卫', '阳台', '主卧']
  const option = (list: string) => random.pick(valuesOf(company, list))
  const area = () => ({ clmj: random.whole(12, 110) / 2 })

  const measurings: Measuring[] = [
    { kind: 'ceramic', fits: /砖$|大板/, starts: 'clmj', measure: area },
    { kind: 'floor', fits: /复合地板|强化地板/, starts: 'clmj', measure: area },
    {
      kind: 'doorindustry', fits: /室内门/, starts: 'ts',
      measure() {
        const clcc = `${random.whole(78, 96) * 10}*${random.whole(200, 215) * 10}`
        return { clcc, xdcc: clcc, spgg: clcc, ts: 1, jjfs: '按面积', ys: option('门业颜色'), kmfx: option('开门方向'), mtx: option('门套线'), sj: option('锁具'), lc: 0 }
      },
    },
  ]

  function line(item: PricedGoods, { kind, starts, measure }: Measuring, link: Row = {}): Row {
    const { warehouseId: ckid, ...place } = stock.find(({ goodsId }) => goodsId === item.goodsId)!
    const counted: GoodsLine = {
      ...item, ...pick(place, ['spdj', 'pc', 'ckbm', 'ckmc', 'cwid', 'cwmc']), ckid, ybzdj: item.bzdj, jk: 1, jhdj: item.bzdj, xslb: '正常销售', jyj: true, az: true,
      sywz: random.pick(rooms), ordertype: ordertype[kind], ...measure(random), ...link,
    }
    const { goods_num: sl, jqje: zqje, jk: zk, jhdj: zhdj, jhje: zhje, ...held } = countshoopinfo(counted, starts)
    return { ...held, detailId: newId(), sl, zqje, zk, zhdj, zhje }
  }

  for (const measuring of measurings) {
    const fitting = goods.filter(({ splb }) => measuring.fits.test(splb))
    const codes = new Map(fitting.map((item) => [item.spbm, item]))
    const orders = bills.effective('dinhuo').filter(({ blocks }) => blocks.detail!.some(({ spbm }) => codes.has(spbm)))
    for (let index = 0; index < 12; index++) {
      const day = dayAfter(today, -index * 2)
      const order = index % 4 === 2 ? orders[index] : undefined
      const { xtdh: dhdh, zbdh: dhzbdh, kdrq: dhrq, ddlx } = order?.header ?? {}
      const party = customerOf(random.pick(customers))
      const detail = order
        ? order.blocks.detail!.filter(({ spbm }) => codes.has(spbm)).map(({ spbm, mxid }) => line(codes.get(spbm)!, measuring, { dhdid: order.id, dhmxid: mxid, dhdh, dhrq }))
        : Array.from({ length: random.whole(1, 3) }, () => line(random.pick(fitting), measuring))
      const { xm: cly, gh: clygh } = random.pick(staff)
      bills.add(measuring.kind, {
        ...party, ...order && pick(order.header, Object.keys(party)), kdrq: day, yyrq: day, clrq: day, lczt: index > 2 ? '生效' : '制订',
        clyj: order ? '订货单号' : '手工录入', ...order && { dhdId: order.id, dhdh, dhzbdh, dhrq, ddlx }, cly, clygh, sfgd: index % 6 === 5 ? 1 : 0,
        cjr: cly, xgr: cly, zje: sumOf(detail, ({ zhje }) => zhje), bz: index % 5 ? '' : '业主在家等，先电话联系',
      }, { detail })
    }
  }
}
