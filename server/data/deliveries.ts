/*
 * Picks effective sales orders that stock can fill line by line and turns the last twelve of them
 * into deliveries. An order's position in that list decides everything about its delivery: the
 * kind of bill, whether it is already sent, whether stock is set aside and which day it carries.
 * Open advances are looked up by customer and used up as the loop goes on. A sent delivery also
 * changes the state of its order.
 */
import { dayAfter, getNowDay } from '../../src/shared/dates'
import { numberOf } from '../../src/shared/numbers'
import { linesOf, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { deliveryOf } from '../goods/deliveries'
import { fits } from '../goods/places'
import { advances } from '../money/receivables'
import { partOf } from '../goods/source-lines'
import { stockLevels } from '../goods/stock'
import { handledBy } from '../company/people'

/** What was prepared in the last days for orders that have waited longest: some set aside, some paid in advance, some entered by quantities alone, and a part of some sent */
export function sampleDeliveries(company: Company) {
  const { bills, newId, staff: [clerk] } = company
  const levels = stockLevels(company)
  const lies = (line: Row) => levels.some((level) => fits(level, line) && level.balance >= numberOf(line.sl))
  const ready = bills.effective('dinhuo').filter(({ header, blocks }) =>
    header.ckzt === '未出库' && header.zhzt !== '已占货' && blocks.detail.every(lies)).slice(-12)
  // Keyed by customer, so of several open advances of one customer the last one stays.
  const paid = new Map(advances(company).filter(({ hxwglje }) => hxwglje > 0).map((advance) => [advance.khbm, advance]))
  for (const [index, order] of ready.entries()) {
    // Positions repeat in fours: 0 is sent as an amountdelivery, 1 is a delivery with stock set
    // aside, 2 a plain delivery and 3 an unsent amountdelivery.
    const isSent = index % 4 === 0
    const kind = isSent || index % 4 === 3 ? 'amountdelivery' : 'delivery'
    const lines = linesOf(order)
    // A sent delivery takes half of the first line, rounded up: 5 become 3. That is why its order
    // ends as 部分出库.
    const { header, blocks } = deliveryOf(company, order, isSent ? [partOf(lines[0], Math.ceil(lines[0].sl / 2))] : lines)
    const advance = kind === 'delivery' ? paid.get(header.khbm) : undefined
    // Never more than the bill itself: an advance of 5000 against a bill of 3200 settles 3200.
    // Without an advance it is 0 and no verifys block is written.
    const bchxje = Math.min(advance?.hxwglje ?? 0, header.zje)
    Object.assign(header, {
      kdrq: dayAfter(getNowDay(), -(index % 3)), lczt: isSent ? '生效' : '制订', zhzt: index % 4 === 1 ? '已占货' : '未占货',
      ...handledBy(clerk), bz: index % 3 ? '' : '送货前请先联系客户',
    })
    if (isSent) order.header.ckzt = '部分出库'
    if (advance) {
      const { ybid: yskdhId, xtdh: yskdh, kdrq: ysrq, xsbm, ysje, hxje: yhxje } = advance
      blocks.verifys = [{ mxid: newId(), rowno: 1, yskdhId, yskdh, ysrq, xsbm, ysje, yhxje, whxje: ysje - yhxje, bchxje, sm: '' }]
      // Taken out of the map so that a later delivery to the same customer can't use the same
      // advance again.
      paid.delete(header.khbm)
    }
    bills.add(kind, header, blocks)
  }
}
