/*
 * Adds returns for recent deliveries, then refunds and write-offs of small amounts. The returns
 * come first, and the two later steps read the receivables afresh, so they work with what is open
 * by then. A return keeps the ids and number of its delivery, which is also how deliveries that
 * already have one are recognised.
 */
import { isOfKind } from '../../src/shared/bill-kinds'
import { dayAfter, getNowDay } from '../../src/shared/dates'
import maps from '../../src/shared/field-maps/returndetail'
import { countshoopinfo } from '../../src/shared/lines'
import { numberOf, rounded } from '../../src/shared/numbers'
import { linesOf, type Bill, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { receivables, receivingRow } from '../money/receivables'
import { returns } from '../../src/shared/sales'
import { pick } from '../calls/select'
import { settle } from './settle'
import { handledBy } from '../company/people'

/**
 * The copied fields come from the shared field maps, so a field added there is carried over to
 * returns as well.
 */
const told = maps.orderdetail.map(([key]) => key)
const customer = ['khId', ...maps.client.map(([key]) => key)]

/** A line of a return: goods of a delivery, or half of their boxes */
export function givenBack({ newId }: Company, { id, header }: Bill, line: Row, half = false): Row {
  const part: Row = {
    ...pick(line, told), mxid: newId(), rowno: 1, ybzdj: line.bzdj, goods_num: line.sl, thlb: '多余退回',
    ckmxid: line.mxid, ckdid: id, ckdh: header.xtdh, ckrq: header.kdrq,
  }
  // Halving needs more than one box and rounds down: 5 boxes become 2, with no loose pieces. The
  // quantities are then counted again from xs on the same object, whose result is read below.
  if (half && numberOf(part.xs) > 1) countshoopinfo(Object.assign(part, { xs: Math.floor(part.xs / 2), ps: 0 }), 'xs')
  // The quantity is set last, because goods_num may just have been counted anew.
  return { ...part, sl: part.goods_num }
}

/** Three of four customers got their money back a few days later. */
function refund(company: Company) {
  const { accounts, bills } = company
  // Ten days of waiting ensure that a refund dated five days after the return isn't in the future.
  const due = receivables(company).filter(({ djlx, kdrq, wglje }) => isOfKind(djlx, 'returndetail') && wglje && kdrq < dayAfter(getNowDay(), -10))
  // Leaves out positions 0, 4, 8 and so on, whose returns stay unpaid.
  for (const document of due.filter((_, position) => position % 4)) {
    const { settlement, jszh } = settle(company, accounts[0], document.wglje)
    bills.add('receivables', {
      ...pick(document, [...customer, 'cjr']), kdrq: dayAfter(document.kdrq, 5), lczt: '生效', skje: document.wglje, jszh, qfdz: true, zy: '退货退款',
    }, { settlement, prepaid: [], writeoff: [receivingRow(company, document, document.wglje)] })
  }
}

/** Small change that nobody will ask for is written off, for several customers at once. */
function writeOffChange(company: Company) {
  const { bills, newId, staff: [clerk] } = company
  // Picks deliveries with a settled part in glje and at least 1 left over beyond full tens: 234.56
  // open means 4.56 to write off.
  const open = receivables(company).filter(({ djlx, glje, wglje }) => isOfKind(djlx, 'delivery') && glje && wglje % 10 >= 1).slice(0, 9)
  // Nine documents at most, three to a bill. The first bill is a draft of today, the others lie
  // four and eight days back.
  for (let index = 0; index < open.length; index += 3) {
    const writeoff = open.slice(index, index + 3).map((document, position): Row => ({
      ...pick(document, customer), rowno: position + 1, detailId: newId(), ydId: document.ybid, cxydh: document.xtdh, cxydhId: document.ybid, djlx: document.djlx,
      kdrq: document.kdrq, djje: document.jsje, ysje: document.jsysje, wsje: rounded(document.jsje - document.jsysje, 2), cxje: rounded(document.wglje % 10, 2), sm: '',
    }))
    bills.add('charge', {
      kdrq: dayAfter(getNowDay(), -index * 4), lczt: index ? '生效' : '制订', zbdh: '', zy: '尾数抹零', ...handledBy(clerk),
    }, { writeoff })
  }
}

/** 退货: boxes that were left over in the last weeks, some of them not looked through yet, some entered by quantities alone */
export function sampleReturns(company: Company) {
  const { bills } = company
  // Deliveries that already have a return are skipped, so that the same goods aren't given back
  // twice.
  const back = new Set(bills.of(...returns).flatMap(linesOf).map(({ ckdid }) => ckdid))
  const recent = bills.effective('delivery').filter(({ id, header }) => !back.has(id) && header.kdrq > dayAfter(getNowDay(), -60))
  // One delivery in fifteen gets a return. The index counts these alone: the first four are
  // drafts, and every third is entered by quantities.
  for (const [index, delivery] of recent.filter((_, position) => position % 15 === 0).entries()) {
    const { header, blocks } = delivery
    const line = givenBack(company, delivery, blocks.detail[0], true)
    // Year-first dates sort as text, so this takes the earlier of the two and no return lies in
    // the future.
    const kdrq = [dayAfter(header.kdrq, 4), getNowDay()].toSorted()[0]
    bills.add(index % 3 ? 'returndetail' : 'amountreturndetail', {
      ...pick(header, [...customer, 'cjr']), kdrq, lczt: index < 4 ? '制订' : '生效', thyj: '出库单号', fhdd: '总仓发货', zje: line.jhje, sl: line.sl, bz: index % 4 ? '' : '客户来电预约取货',
    }, { detail: [line] })
  }
  refund(company)
  writeOffChange(company)
}
