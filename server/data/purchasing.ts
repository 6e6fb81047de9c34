/*
 * Surrounds existing purchases with requisitions, a cancelled quantity, late delivery dates and
 * returns. The purchases must be there beforehand, and several of them are changed in place.
 * Requisitions come before the cancellation, because that step prefers a purchase line which
 * hasn't been linked to a requisition yet. Effective returns also touch the opening stock.
 */
import { daysAgo } from '../../src/shared/days'
import { clean, rounded, sumOf } from '../../src/shared/numbers'
import { linesOf, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { keyOf } from '../goods/places'
import { facts, purchaseLine, requisitionLine } from '../goods/purchasing'
import { pick } from '../calls/select'
import { makerOf } from './brands'
import { submit } from './submit'
import { handledBy } from '../company/people'

/** What a requisition says of its lines, without the money of a purchase */
const asked = [...facts, 'sl', 'dhid', 'dhdh', 'dhrq']

/** 请购单: what customers wait for was asked for before it was bought, and shops ask for what they want to show. */
function sampleRequisitions(company: Company) {
  const { bills, goods, staff } = company
  const lineOf = requisitionLine(company)
  const sellers = staff.filter(({ xs }) => xs)

  // The extra header fields are spread last, so a caller can replace defaults such as qgyj and
  // gldh. Sellers take turns by index.
  function request(ago: number, index: number, lczt: string, detail: Row[], header: Row = {}) {
    const { xm, rzbm, rzbmId } = sellers[index % sellers.length]
    return bills.add('requisition', {
      kdrq: daysAgo(ago), lczt, zbdh: '', qgyj: '手工录入', gldh: '', bz: '', qgbm: rzbm, qgbmId: rzbmId, qgr: xm, cjr: xm, ...header,
    }, { detail })
  }

  /** Some boxes of goods for a shop */
  function samples(from: number, count: number): Row[] {
    return goods.filter(({ bzgg }) => bzgg).slice(from, from + count).map((item) => {
      const { gysbm, gysmc } = makerOf(company, item.ppmc)
      return lineOf({ ...pick(item, asked), spdj: '优等品', sl: clean(item.bzgg * item.fzgg * 4), dhrq: daysAgo(-9), gysbm, gysmc })
    })
  }

  // A line with dhid was bought for a customer's order; purchases without such a line need no
  // requisition here.
  const waiting = bills.effective('purchase').filter((purchase) => linesOf(purchase).some(({ dhid }) => dhid))
  for (const [index, purchase] of waiting.slice(0, 2).entries()) {
    const bought = linesOf(purchase).filter(({ dhid }) => dhid)
    const detail = bought.map((line) => lineOf(pick(line, asked)))
    const { header } = request(6 + index, index, '生效', [...detail, ...index ? [] : samples(3, 1)], { qgyj: '订货单号', gldh: bought[0].dhdh })
    // Lines are paired by position. This holds because the samples for the first requisition are
    // appended after the bought lines.
    for (const [position, line] of bought.entries()) Object.assign(line, { qgid: detail[position].mxid, qgdh: header.xtdh })
    // The purchase now names its requisition as its source, in the header as well as in the lines.
    Object.assign(purchase.header, { cgyj: '请购单号', gldh: header.xtdh })
  }
  request(2, 2, '生效', samples(0, 3), { bz: '新展厅样品' })
  // Of the two drafts this one is submitted, while the next stays as it was entered.
  submit(company, request(1, 3, '制订', samples(8, 2)))
  request(0, 4, '制订', samples(12, 2))
}

const reasons = ['破损', '色差', '质量问题', '多余退回']

/** 采购退货单: broken boxes of what came in lately */
function sampleReturns(company: Company) {
  const { bills, staff, stock } = company
  const clerk = staff[0]
  // Dates compare as text because they are written year first. At most twelve purchases are kept,
  // and every second one leads to a return, so there are six at most.
  const received = bills.effective('purchase').filter(({ header, blocks }) => header.kdrq < daysAgo(20) && blocks.detail.some(({ bzgg }) => bzgg)).slice(0, 12)
  const bought = purchaseLine(company)
  for (const [index, { header: { gysbm, gysmc }, blocks }] of received.filter((_, position) => position % 2 === 0).entries()) {
    const source = blocks.detail.find(({ bzgg }) => bzgg)!
    // The line is worked out anew for a quantity of bzgg times fzgg, so its amounts fit what goes
    // back and not the whole purchase.
    const line = { ...bought({ ...pick(source, asked), sl: clean(source.bzgg * source.fzgg) }), thlb: reasons[index % reasons.length] } as Row
    const lczt = index ? '生效' : '制订'
    const place = stock.find((one) => keyOf(one) === keyOf(line))
    // Opening stock rises by the returned quantity to make up for the goods that leave. The draft
    // at index 0 moves nothing and is left out.
    if (place && index) place.opening = clean(place.opening + line.sl)
    bills.add('purchasereturn', {
      kdrq: daysAgo(index * 9), lczt, zbdh: '', gysbm, gysmc, zje: line.je, bz: '', ...handledBy(clerk),
    }, { detail: [line] })
  }
}

/** One maker is late. */
function delaySome({ bills }: Company) {
  const received = new Set(bills.of('entrybank').map(({ header }) => header.gldh))
  // Skips the first purchase that hasn't come in and takes the second. There may be none, hence
  // the fallback in the loop.
  const [, purchase] = bills.effective('purchase').filter(({ header }) => !received.has(header.xtdh))
  // The first line was due four days ago, the others yesterday.
  for (const [index, line] of linesOf(purchase ?? { blocks: {} }).entries()) line.dhrq = daysAgo(index ? 1 : 4)
}

/** A maker can't send all that was ordered. */
function cancelSome({ bills }: Company) {
  // If no line fits, the first effective purchase is used, so at least one must exist.
  const purchase = bills.effective('purchase').find((one) => linesOf(one).some(({ dhid, qgid }) => dhid && !qgid)) ?? bills.effective('purchase')[0]
  const line = linesOf(purchase).at(-1)!
  const qxsl = clean((line.bzgg || 1) * (line.fzgg || 1))
  // Something must remain of the line, so one that is no larger than the cancelled quantity is
  // left alone.
  if (qxsl >= line.sl) return
  // The amount is cut in proportion: cancelling 1.5 of 12 on a line worth 600 takes off 75.
  const [qxje, qxrq] = [rounded(line.je * qxsl / line.sl, 2), daysAgo(1)]
  Object.assign(line, { qxsl, qxrq })
  purchase.blocks.cancel = [{ ...pick(line, ['detailId', 'spbm', 'spmc', 'spgg', 'spdj', 'pc', 'dw']), zhdj: line.dj, qxsl, qxje, qxr: purchase.header.cgy, qxrq, sm: '厂家停产' }]
  Object.assign(purchase.header, { qxsl: sumOf(purchase.blocks.cancel, (one) => one.qxsl), qxje })
}

/** What is asked for and sent back beside the usual purchases, so that there are bills of every kind and state */
export function samplePurchasing(company: Company) {
  sampleRequisitions(company)
  cancelSome(company)
  delaySome(company)
  sampleReturns(company)
}
