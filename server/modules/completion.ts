/*
 * Handles completions, which gather a customer's deliveries and returns and mark them as finished.
 * Saving, readiness, commit and rollback all go through one lookup that resolves the lines to
 * bills and refuses those of another customer or address. Amounts are signed, so returns lower the
 * total. A separate endpoint offers the bills that can still be added.
 */
import { billKinds, billRight } from '../../src/shared/bill-kinds'
import { skztinfo, tkztinfo } from '../../src/shared/config/options'
import type { CompletableBill } from '../../src/shared/completion'
import { numberOf, rounded, sumOf } from '../../src/shared/numbers'
import { readersOf } from '../calls/access'
import type { Call, Module } from '../calls/call'
import { billModule } from '../kinds/bill-module'
import { linesOf, type Bill, type Content, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { settledStates } from '../money/receivables'
import { Refusal, Rows } from '../calls/reply'
import { deliveries, returns } from '../../src/shared/sales'
import { found, idsOf, isTrue, page, pick } from '../calls/select'
import { tripBill, tripState } from '../goods/trips'
import { freeBills, takenOn } from '../goods/whole-bills'

/**
 * The two sides a user can choose from, each with the right to read its bills.
 */
const offered = {
  1: { kinds: deliveries, right: billRight(billKinds.delivery, 'read') },
  2: { kinds: returns, right: billRight(billKinds.returndetail, 'read') },
}

const isReturn = ({ kind }: Bill) => (returns as readonly string[]).includes(kind)
/** What came back counts against what was delivered. */
const signed = (bill: Bill, figure: unknown) => isReturn(bill) ? -numberOf(figure) : numberOf(figure)

/** The bills of a completion: those of its customer, at one address where it keeps these apart */
function billsOf(next: Content, company: Company, known?: Bill): Bill[] {
  // Reads the header as it is about to be saved, so changing the customer while old lines remain
  // is refused.
  const { khbm, qfdz, shdz } = next.header
  const bills = takenOn(company, 'finish', linesOf(next), [...deliveries, ...returns], 'ywdh', known)
  // The address counts only while qfdz is set; otherwise bills to several addresses of one
  // customer may stand together.
  const foreign = bills.find(({ header }) => header.khbm !== khbm || (isTrue(qfdz) && header.shdz !== shdz))
  if (foreign) throw new Refusal(`单据${foreign.header.xtdh}不属于此客户或送货地址，请移除后再保存！`)
  return bills
}

/** The goods of these bills. They can't be taken back while the completion has them. */
function goodsOf({ blocks }: Bill, { bills }: Company): Row[] {
  // A line holds just an id, not the kind, so each kind is tried; a bill that isn't found
  // contributes no goods.
  const known = (blocks.detail ?? []).flatMap(({ ydid }) => [...deliveries, ...returns].flatMap((kind) => bills.find(kind, ydid) ?? []))
  // Each line names the bill it came from, and quantity and amount of a return turn negative, like
  // the totals.
  return known.flatMap((bill) => linesOf(bill).map((line) => ({
    ...pick(line, ['mxid', 'spbm', 'spmc', 'spgg', 'spdj', 'pc', 'dw', 'jhdj']), sl: signed(bill, line.sl), jhje: signed(bill, line.jhje),
    djlx: billKinds[bill.kind].name, ywdh: bill.header.xtdh, kdrq: bill.header.kdrq,
  })))
}

function offer(call: Call) {
  const { body, company, session } = call
  // Anything but 2 means deliveries, also when no type is sent.
  const { kinds, right } = offered[Number(body.type) === 2 ? 2 : 1]
  session.need(right)
  // Bills already on the open form, perhaps not saved yet, aren't offered again.
  const listed = new Set(idsOf(body.ids))
  const bills = freeBills(call, 'finish', kinds, body.id).filter(({ id, header }) => !listed.has(id) && header.khbm === body.khbm
    && (!body.shdz || header.shdz === body.shdz) && found(header, body.search, ['xtdh', 'zbdh', 'khmc', 'khbm', 'bz']))
  // Prepared once for the company, then asked for each bill on the page, instead of being worked
  // out anew per row.
  const [rides, paid, repaid] = [tripState(company), settledStates(company, skztinfo), settledStates(company, tkztinfo)]
  const { data, total } = page(bills, body)
  // Returns carry their refund state in tkzt, deliveries their payment state in skzt.
  return new Rows(data.map((bill): CompletableBill => ({
    ...tripBill(company, bill), pczt: rides(bill), ...isReturn(bill) ? { tkzt: repaid(bill) } : { skzt: paid(bill) },
  })), total)
}

export default {
  ...billModule('finish', {
    search: ['xtdh', 'zbdh', 'khbm', 'khmc', 'bz'],
    asked: { bz: 'zy' },
    saving(next, { company }, known) {
      const { header, blocks } = next
      const bills = billsOf(next, company, known)
      // Pairs rows and bills by position, so billsOf must give one bill per line in the order of
      // the lines. The amount comes from the bill, not from the request: a delivery of 500 and a
      // return of 120 give 500 and -120, in total 380.
      blocks.detail = (blocks.detail ?? []).map((row, index) => ({ ...row, je: signed(bills[index], bills[index].header.zje) }))
      Object.assign(header, { qfdz: isTrue(header.qfdz), zje: rounded(sumOf(blocks.detail, ({ je }) => je), 2) })
    },
    loaded: (bill, { company }) => ({ goods: goodsOf(bill, company) }),
    ready(bill, { company }) {
      // Calling billsOf also repeats its refusals, in case something changed since the completion
      // was saved.
      if (!billsOf(bill, company, bill).length) throw new Refusal('单据明细不能为空！')
    },
    // The mark is set on the gathered bills themselves, not on the completion; rolledBack sets it
    // to 0 again.
    committed(bill, { company }) {
      for (const { header } of billsOf(bill, company, bill)) header.wgzt = 2
    },
    rolledBack(bill, { company }) {
      for (const { header } of billsOf(bill, company, bill)) header.wgzt = 0
    },
  }),
  finish_bill_list: { right: readersOf('finish'), run: offer },
} satisfies Module
