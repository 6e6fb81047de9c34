/*
 * Makes the bill modules for two kinds of receipt into the warehouse, and answers the calls around
 * them: which purchases and lines have still to come in, and drafts of a payment or a scrap bill
 * from an effective receipt. Both kinds come from one factory and share the rules for saving and
 * reviewing; the fields that stay open under review differ by kind. Saving checks and prices the
 * lines and sums them up, but moves no goods. Stock moves with the review step cwsh and is put
 * back by cwht.
 */
import { type BillDirectory, billKinds, type ReviewStep, underReview } from '../../src/shared/bill-kinds'
import { fkztinfo } from '../../src/shared/config/options'
import { numberOf, sumOf } from '../../src/shared/numbers'
import { readersOf, selfChecked } from '../calls/access'
import type { Call, Module } from '../calls/call'
import { billModule } from '../kinds/bill-module'
import { linesOf, type Bill, type Content, type Row } from '../company/bill-store'
import { draftOnce, sourceOf } from '../kinds/drafts'
import { checkQuantities } from '../kinds/checks'
import { move, undoMoves } from '../goods/moves'
import { keptGoods } from '../goods/stock'
import { priceReceived } from '../goods/unseen-prices'
import { fees, payment, paymentStates } from '../money/payables'
import { facts, purchasing, receiptState } from '../goods/purchasing'
import { Refusal } from '../calls/reply'
import { found, matches, page, pick, within } from '../calls/select'
import { inStorage, linesToCancel } from './purchases'
import { offer } from '../goods/source-lines'

/** What each editor can still change while the money is reviewed: of the bill, and of its lines. Quantities, goods and places are settled by then. */
const open: Partial<Record<BillDirectory, { header: string[], line: string[] }>> = {
  entrybank: {
    header: fees.flatMap(({ code, name, total }) => [code, name, total]),
    line: ['zk', 'cgdj', 'cgje', 'yf', 'zxf', 'qtfy', 'rkdj', 'rkje', 'sm'],
  },
  amountentrybank: { header: [], line: ['sm'] },
}

/** The bill as it was, with those changes alone that the editor of a kind can make */
function reviewed(next: Content, { header, blocks }: Bill, kind: BillDirectory): Content {
  // A receipt based on a purchase keeps the supplier it was saved with; any other may still have
  // its supplier changed under review.
  const isFromPurchase = header.rkyj === '采购单号'
  const { header: fields, line: money } = open[kind]!
  // Sent lines are matched by detailId, not by position. The result is built from the saved lines,
  // so a line added by the editor is ignored, and one left out stays as it was.
  const sent = new Map(linesOf(next).map((line) => [line.detailId, line]))
  return {
    header: { ...header, ...pick(next.header, [...fields, ...isFromPurchase ? [] : ['gysbm', 'gysmc'], 'xgr', 'xgrId', 'xgr_id', 'xgsj']) },
    blocks: { ...blocks, detail: linesOf({ blocks }).map((line) => ({ ...line, ...pick(sent.get(line.detailId) ?? line, money) })) },
  }
}

/**
 * Runs the checks of a review step and whatever it does to the stock. The two steps back, cwht and
 * wlht, return before the checks, so a bill can be sent back even if it is incomplete.
 */
function checkReview(bill: Bill, call: Call, { operation }: ReviewStep) {
  if (operation === 'cwht') return undoMoves(bill, call)
  if (operation === 'wlht') return
  const lines = linesOf(bill)
  if (!lines.length) throw new Refusal('请先添加入库商品！')
  const homeless = lines.find(({ ckbm }) => !ckbm)
  if (homeless) throw new Refusal(`${homeless.spmc}的仓库编码不能为空！`)
  // A fee with an amount but no one to owe it to. An amount of 0 needs no code, and the finding
  // stops cwsh alone.
  const unowed = fees.find(({ code, total }) => numberOf(bill.header[total]) && !bill.header[code])
  if (operation === 'cwsh' && unowed) throw new Refusal(`${unowed.label}不能为空！`)
  // Moving goods comes after all the refusals, so a bill that fails one of them has moved nothing.
  if (operation === 'cwsh') move(bill, call)
}

const module = (kind: 'entrybank' | 'amountentrybank') => billModule(kind, {
  typed: ['jsr'],
  owned: ['zje'],
  // What the warehouse has taken in by quantity is reviewed where its money can be seen.
  ...kind === 'entrybank' && { shares: ({ header }) => header.lczt !== '制订' },
  // Works on next in place, and the order matters. While the bill is under review, its content is
  // first cut back to the fields still open, so that the checks, the prices and the total rest on
  // what is really kept. The total zje comes last, since it is summed from the lines after
  // pricing; whatever the editor sent for it is replaced.
  saving(next, call, known) {
    if (known?.header.lczt === underReview) Object.assign(next, reviewed(next, known, kind))
    if (!next.header.gysbm) throw new Refusal('供应商编码不能为空！')
    checkQuantities(linesOf(next))
    priceReceived(call, linesOf(next))
    next.header.zje = sumOf(linesOf(next), ({ cgje }) => cgje)
  },
  reviewed: checkReview,
  states: { fkzt: (company) => paymentStates(company, fkztinfo) },
  facts: () => ({ header }) => ({ cgzje: header.zje }),
})

/**
 * Payment and scrap both start here, from an entrybank receipt; the kind amountentrybank isn't
 * looked up.
 */
const effectiveStorage = (call: Call): Bill => sourceOf(call, 'entrybank', call.body.id, billKinds.entrybank.name)

/** Purchases of which something has still to come in */
function purchases({ body, company }: Call) {
  const [progress, stateOf] = [purchasing(company), receiptState(company)]
  // One line with something left is enough to list a purchase. The state rkzt is worked out here
  // for each bill, and must be on the row before the filter below can match it.
  const rows = company.bills.effective('purchase').filter((bill) => linesOf(bill).some((line) => progress.purchase(line).left))
    .map((bill) => ({ ...bill.header, purchase_id: bill.id, rkzt: stateOf(bill) }))
  return page(rows.filter((row) => within(row.kdrq, body.kdstartdate, body.kdenddate) && found(row, body.search, ['xtdh', 'gysbm', 'gysmc', 'bz'])
    && matches(row, pick(body, ['gysbm', 'rkzt', 'cgyj', 'gldh', 'xqbm', 'nbcg', 'cgy', 'bz']))), body)
}

const receivers = readersOf('entrybank', 'amountentrybank')

/** What purchases have still to bring: one of them, or all from a supplier. Those who cancel lines of a purchase ask here as well. */
function purchaseLines(call: Call) {
  const { body: { orderId, gysbm, ordertype: kind }, company, session } = call
  // This branch comes before the demand for the receivers' rights, so those who cancel lines
  // aren't asked for them.
  if (Number(kind) === billKinds.purchase.lines.type) return linesToCancel(call)
  session.need(...receivers)
  const progress = purchasing(company)
  // An orderId wins over the supplier. It is turned into a number because ids are compared
  // strictly.
  const bills = company.bills.effective('purchase').filter(({ id, header }) => orderId ? id === Number(orderId) : header.gysbm === gysbm)
  // The progress is spread last, so its fields win over those of the line, and its left decides
  // which lines are offered.
  return offer(call, bills.flatMap((bill) => linesOf(bill)
    .map((line): Row => ({ ...line, ...pick(bill.header, ['xtdh', 'kdrq']), ...inStorage(bill, line), ...progress.purchase(line) }))).filter(({ left }) => left), 'detail')
}

/** What has come in broken, as the draft of a bill that writes it off */
function scrap(bill: Bill, call: Call) {
  const { company, session: { user } } = call
  const { xtdh: gldh, jsr, jsrId } = bill.header
  // Lines whose goods aren't among the kept ones are left out of the draft.
  const kept = keptGoods(company)
  // Only the picked fields are carried over, and the line gets an id of its own instead of sharing
  // that of the receipt.
  const lineOf = (line: Row): Row => ({ ...pick(line, [...facts, 'sl', 'xs', 'ps', 'ts', 'pf', 'dzxj']), detailId: company.newId() })
  return { scrapId: draftOnce(call, bill, 'scrap', () => ({
    header: { gldh, sqbm: user.employee?.rzbm ?? '', sqbmId: user.employee?.rzbmId ?? '', jsr, jsrId, bz: '' },
    blocks: { detail: linesOf(bill).filter(({ spbm }) => kept.has(spbm)).map(lineOf) },
  })).id }
}

export default {
  ...module('entrybank'),
  ...module('amountentrybank'),
  entrepot_choosepurchase: { right: receivers, run: purchases },
  entrepot_choosepurchasemx: selfChecked(purchaseLines),
  entrepot_generatePayment: { right: 'upms:payment:index:create', run: (call) => payment(effectiveStorage(call), call) },
  entrepot_generateScrap: { right: 'upms:scrap:index:create', run: (call) => scrap(effectiveStorage(call), call) },
} satisfies Module
