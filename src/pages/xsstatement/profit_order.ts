/*
 * Shows the goods of one bill, either with their whole profit or with a single figure of it. load
 * derives the view from `order`, and the title, the sum, the notes and the figures all follow from
 * that view, so it must be set before they are read.
 */
import type { ProfitLine } from '@/shared/endpoints/profits'
import { clean, formatNum, numberOf } from '@/shared/numbers'
import { DetailReport } from '@/families/report/drill-down'
import { plainFigures } from '@/families/report/report'
import type { Query } from '@/shell/page'

/** What of a bill a view shows, and what its sum is called */
const views = ['按单_', '出库金额_商品', '出库成本_商品', '退货金额_商品', '退货成本_商品']
/**
 * Goes by the same index as views, so both lists must keep one order.
 */
const sums = ['销售利润', '出库金额', '出库成本', '退货金额', '退货成本']

/** The goods of a bill, with their profit or with one of its figures */
export default class BillProfit extends DetailReport<ProfitLine> {
  endpoint = 'profit_order' as const
  name = ''
  columns = 2
  private view = 0

  load(query: Query) {
    // Order 1 becomes view 0, the whole profit; orders 2 to 5 become the single figures.
    this.view = Number(query.order) - 1
    this.name = `${views[this.view]}明细账本`
    return super.load(query)
  }

  body() {
    const { type, id, rqc, rqd, ppmc, ywy, dgy, yg } = this.given
    return { type: Number(type), id: Number(id), rqc, rqd, ppmc, ywy, dgy, yg }
  }

  get subject() {
    const { djlx, xtdh, kdrq } = this.given
    return [djlx, xtdh, kdrq].join(' ')
  }

  get sums() { return [{ label: `${sums[this.view]}合计：`, value: `￥${this.given.je}` }] }

  /**
   * A zk of 0.85 reads 8.5折; a missing or zero one is left out.
   */
  place({ xslb, zk }: ProfitLine) { return this.view ? '' : [xslb, numberOf(zk) && `${clean(numberOf(zk) * 10)}折`].filter(Boolean).join(' ') }

  note({ sl, zhdj, zhje, cbdj, cbje }: ProfitLine) {
    const sold = `￥${formatNum(zhdj)} x ${sl} = ￥${formatNum(zhje)}`
    const cost = `￥${formatNum(cbdj)} x ${sl} = ￥${formatNum(cbje)}`
    if (!this.view) return `折后金额：${sold}\n成本金额：${cost}`
    // Views 1 and 3 are amounts sold or returned, 2 and 4 their costs.
    return this.view % 2 ? sold : cost
  }

  figures({ qtfy, xslr }: ProfitLine) {
    return this.view ? [] : plainFigures({ 其他费用: `￥${formatNum(qtfy)}`, 销售利润: `￥${formatNum(xslr)}` })
  }
}
