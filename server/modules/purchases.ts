/*
 * Saves purchases, requisitions and purchase returns, cancels what is left of their lines and
 * makes follow-up drafts out of purchases. The progress of each line, taken from `purchasing`,
 * decides what can be cancelled, what a purchase can take over from a requisition and what a new
 * stock-in gets. For cancelling, the verify endpoints only test whether something is open, the
 * choosers offer those lines, and the cancel endpoints work the open quantities out afresh. Drafts
 * made from a purchase go through `follow`, which checks the source before a maker builds header
 * and lines.
 */
import { billKinds, billRight, type BillDirectory } from '../../src/shared/bill-kinds'
import { tkztinfo } from '../../src/shared/config/options'
import { countshoopinfo, rkcountshoopinfo } from '../../src/shared/lines'
import { clean, numberOf, restOf, sumOf } from '../../src/shared/numbers'
import { readersOf } from '../calls/access'
import type { Call, Handler, Module } from '../calls/call'
import { billOf } from '../kinds/bill-module'
import { idOf, isEffective, linesOf, type Bill, type Content, type Row } from '../company/bill-store'
import { handlerNamed } from '../company/people'
import { draftOnce, madeOf, sourceOf } from '../kinds/drafts'
import { cancelLines, restoreCancelled } from '../goods/cancelling'
import { checkOffered } from '../goods/goods'
import { goodsModule } from '../goods/goods-module'
import { payment, paymentStates } from '../money/payables'
import { prepaymentFor } from '../money/prepayments'
import { pricesFor } from '../money/prices'
import { costsOf, isSuppliedBy, purchaseState, purchasing, receiptState } from '../goods/purchasing'
import { priceReturned } from '../goods/unseen-prices'
import { Refusal } from '../calls/reply'
import { found, page, pick } from '../calls/select'
import { pickBuyable, toBuy } from './source-lines'
import { offer } from '../goods/source-lines'

const amountOf = (lines: Row[]) => sumOf(lines, ({ je }) => je)

const purchaseBill = goodsModule('purchase', {
  owned: ['qxsl', 'qxje'],
  // Works on the content about to be saved and changes its header in place. Only lines with
  // neither dhid nor qgid are checked against the goods on offer. The total comes last and
  // replaces whatever the page sent.
  saving({ header, blocks }, { company }, known) {
    checkOffered(company, linesOf({ blocks }).filter(({ dhid, qgid }) => !dhid && !qgid), known)
    if (header.cgyj === '订货单号' && !header.gldh) throw new Refusal('关联单号不能为空！')
    header.zje = amountOf(linesOf({ blocks }))
  },
  states: { rkzt: receiptState },
  facts: () => ({ id }) => ({ purchase_id: id }),
  rolledBack: restoreCancelled,
})

const requisitionBill = goodsModule('requisition', {
  owned: ['qxsl', 'qxje'],
  // Only lines without dhid are checked, and unlike the other two bills this one gets no total
  // written to its header.
  saving: (next, { company }, known) => checkOffered(company, linesOf(next).filter(({ dhid }) => !dhid), known),
  states: { cgzt: purchaseState },
  rolledBack: restoreCancelled,
})

const returnBill = goodsModule('purchasereturn', {
  saving(next, call) {
    // Pricing has to come before the total, since the total is summed from the lines that are
    // priced here.
    priceReturned(call, linesOf(next))
    next.header.zje = amountOf(linesOf(next))
  },
  states: { tkzt: (company) => paymentStates(company, tkztinfo) },
})

const factsOf = ({ header: { xtdh, kdrq } }: Bill) => ({ xtdh, kdrq })

/** The lines of a purchase or a requisition that can still be cancelled */
function cancellable({ company }: Call, bill: Bill): Row[] {
  if (!isEffective(bill)) throw new Refusal(`只有生效状态的${billKinds[bill.kind].name}才能取消明细！`)
  const progress = purchasing(company)
  const lines = linesOf(bill).map((line): Row => {
    // A purchase is measured by what has been received, a requisition by what has been bought, so
    // the open quantity arrives under a different name for each.
    const figures: Row = bill.kind === 'purchase' ? progress.purchase(line) : progress.requisition(line)
    // The proposed quantity is all that is open. A purchase line with rkwglsl 0 stays at 0 and is
    // filtered out, because `??` moves on to cgwglsl only for null or undefined. The figures are
    // spread last and win over fields of the line with the same name.
    return { ...line, ...factsOf(bill), mxid: idOf(line), ...figures, bcqxsl: figures.rkwglsl ?? figures.cgwglsl }
  }).filter(({ bcqxsl }) => bcqxsl)
  // Callers can count on at least one line. The verify endpoints depend on this refusal alone, as
  // they throw the result away.
  if (!lines.length) throw new Refusal(`${billKinds[bill.kind].name}的商品已全部${bill.kind === 'purchase' ? '入库' : '采购'}或取消！`)
  return lines
}

/** The lines of a purchase as the page that cancels them gets them */
export function linesToCancel(call: Call) {
  // The right is asked for here because this function is exported and has no entry in the module
  // below that would name one.
  call.session.need(billRight(billKinds.purchase, 'cancel'))
  return offer(call, cancellable(call, billOf(call, 'purchase', call.body.orderId)), 'detail')
}

/** Cancelling names only the lines: the bill is the one that they stand on. */
const cancel = (kind: 'purchase' | 'requisition', block: string): Handler<null> => ({
  right: billRight(billKinds[kind], 'cancel'),
  run(call) {
    const items: Row[] = call.body.slaves?.[block]?.items ?? []
    // The first item alone decides which bill is meant. With no items its id becomes NaN, which
    // equals nothing, so the call ends in the refusal below.
    const bill = call.company.bills.of(kind).find((one) => linesOf(one).some((line) => idOf(line) === Number(items[0]?.mxid)))
    if (!bill) throw new Refusal('单据不存在或已被删除！')
    // Limits come from the bill as it stands now, not from what the page sent. This call also
    // refuses a bill that is no longer effective or has nothing open, and a line missing from the
    // map counts as 0 open.
    const open = new Map(cancellable(call, bill).map(({ mxid, bcqxsl }) => [mxid, bcqxsl]))
    cancelLines(bill, items, (line) => open.get(idOf(line)) ?? 0, kind === 'purchase' ? '入库' : '采购', call)
  },
})

/** A purchase line under the names of a stock-in, with what it says of its origin */
export function inStorage({ header }: Bill, { detailId, dj, je, ckid, cwid }: Row): Row {
  // The id of the purchase line goes out under three names, and its price and amount become cgdj
  // and cgje. A caller that makes a new line has to take mxid out again, as `storage` does.
  return { mxid: detailId, detail_id: detailId, cgid: detailId, cgdh: header.xtdh, cgdj: dj, cgje: je, ckId: ckid, cwId: cwid }
}

/** What others have asked for that can be bought from a supplier: of one requisition, or of all */
function requested({ body, company }: Call): (requisition: Bill) => Row[] {
  // These lookups are built once, and the function returned is then applied to one requisition
  // after another.
  const [progress, costOf, isSupplied] = [purchasing(company), costsOf(company), isSuppliedBy(company, body.gysbm)]
  // When both the line and the request name a supplier, only equality counts, even if that
  // supplier isn't known to carry the goods. If either names none, it depends on whether the
  // supplier offers them.
  const isMeant = (line: Row) => line.gysbm && body.gysbm ? line.gysbm === body.gysbm : isSupplied(line)
  // Later spreads win: costs replace those on the line, and progress replaces both. Lines with
  // nothing left to buy drop out.
  return (requisition) => linesOf(requisition).filter(isMeant)
    .map((line): Row => ({ ...line, ...factsOf(requisition), ...costOf(line), ...progress.requisition(line) })).filter(({ left }) => left)
}

function pickRequisitions(call: Call) {
  const { body, company } = call
  const [openOf, stateOf] = [requested(call), purchaseState(company)]
  // A requisition is listed only if at least one of its lines is still open for the supplier asked
  // for.
  const rows = company.bills.effective('requisition').filter((one) => found(one.header, body.search, ['xtdh', 'qgbm', 'qgr']) && openOf(one).length)
  // The quantity covers the whole requisition, including lines already bought or meant for another
  // supplier, although the filter above looks only at open ones.
  return page(rows.map((one) => ({ ...one.header, zsl: sumOf(linesOf(one), ({ sl }) => sl), cgzt: stateOf(one) })), body)
}

/** Makes a draft of another kind out of an effective purchase. While that is one, asking again gives the same, unless there can be `several`. */
const follow = <Target extends BillDirectory>(target: Target, make: (purchase: Bill, call: Call) => Content, several = false) => ({
  right: billRight(billKinds[target], 'index:create'),
  run(call: Call) {
    const purchase = sourceOf(call, 'purchase', call.body.purchaseId, billKinds.purchase.name)
    if (receiptState(call.company)(purchase) === '全部取消') throw new Refusal('采购单的商品已全部取消！')
    // The maker is handed over as a callback, so `draftOnce` decides whether new content is built.
    // The last argument tells it whether an existing draft may be given again.
    return madeOf(target, draftOnce(call, purchase, target, () => {
      const { header, blocks } = make(purchase, call)
      // The purchase's number stands before the spread, so a maker that sets its own gldh keeps
      // it.
      return { header: { gldh: purchase.header.xtdh, ...header }, blocks }
    }, () => !several).id)
  },
})

/** What is neither received nor about to be, at the price of the purchase */
function storage(purchase: Bill, { company }: Call) {
  const progress = purchasing(company)
  // Lines with nothing open are left out, so a second stock-in from the same purchase holds only
  // the remainder.
  const detail = linesOf(purchase).map((line) => ({ line, sl: progress.purchase(line).rkwglsl })).filter(({ sl }) => sl).map(({ line, sl }): Row => {
    // Counting takes two passes whose order matters: the first starts from the open quantity, the
    // second takes that result with the amount replaced by one derived from the purchase line's
    // own amount.
    const part = rkcountshoopinfo({ ...line, ...inStorage(purchase, line), goods_num: sl } as Row, 'sl')
    const { goods_num: _, mxid: __, ...counted } = rkcountshoopinfo({ ...part, cgje: restOf(line.je, sl, line.sl) } as Row, 'yf')
    // The draft line gets an id of its own after the purchase line's mxid was removed. Cancelled
    // quantity and day are blanked because they were copied from the purchase line and belong to
    // it.
    return { ...counted, detailId: company.newId(), sl, qxsl: '', qxrq: '' }
  })
  if (!detail.length) throw new Refusal('采购单的商品已全部生成入库单！')
  const { gysbm, gysmc, cgy } = purchase.header
  return { header: { rkyj: '采购单号', gysbm, gysmc, ...handlerNamed(company.staff, cgy), zje: sumOf(detail, ({ cgje }) => cgje) }, blocks: { detail } }
}

/** An order of a customer who isn't known yet, for the goods of a purchase */
function order(purchase: Bill, { company }: Call) {
  const goods = new Map(company.goods.map((item) => [item.spbm, item]))
  const { of } = pricesFor(company)
  const detail = linesOf(purchase).map((line): Row => {
    // Names, units and sizes are read from the goods as they are now, not from the purchase. The
    // goods of each line must exist, or the destructuring throws.
    const { spbm, spmc, spgg, ppmc, dw, bzgg, bzdw, fzgg, fzdw, dz } = goods.get(line.spbm)!
    const { bzdj } = of(line)
    // The quantity is what was ordered less what was cancelled, regardless of receipts: 10 ordered
    // and 2 cancelled give 8. It goes in as goods_num and comes out as sl, and a line cancelled
    // altogether is filtered out below.
    const { goods_num: sl, ...counted } = countshoopinfo({
      spbm, spmc, spgg, ppmc, dw, bzgg, bzdw, fzgg, fzdw, dz, bzdj, ybzdj: bzdj, jhdj: bzdj, jk: 1, xslb: '正常销售', jyj: true, az: true,
      ...pick(line, ['spdj', 'pc', 'ckid', 'ckbm', 'ckmc', 'cwid', 'cwmc']), goods_num: clean(numberOf(line.sl) - numberOf(line.qxsl)),
    }, 'sl')
    return { ...counted, mxid: company.newId(), sl }
  }).filter(({ sl }) => sl)
  return { header: { dhyj: '采购单', ddlx: '新订', ckzt: '未出库', zje: sumOf(detail, ({ jhje }) => jhje) }, blocks: { detail } }
}

/**
 * The endpoints of the three bills are spread first, so an entry further down with the same name
 * replaces theirs.
 */
export default {
  ...purchaseBill,
  ...requisitionBill,
  ...returnBill,
  purchase_cancelverify: { right: billRight(billKinds.purchase, 'cancel'), run: (call) => void cancellable(call, billOf(call, 'purchase', call.body.purchaseId)) },
  purchase_cancel: cancel('purchase', 'purchaseDets'),
  requisition_cancelverify: { right: billRight(billKinds.requisition, 'cancel'), run: (call) => void cancellable(call, billOf(call, 'requisition', call.body.id)) },
  requisition_chooseCancelDetail: {
    right: billRight(billKinds.requisition, 'cancel'),
    run: (call) => offer(call, cancellable(call, billOf(call, 'requisition', call.body.id)), 'detail'),
  },
  requisition_cancel: cancel('requisition', 'dets'),
  requisition_chooseOrder: { right: readersOf('requisition'), run: pickBuyable },
  requisition_chooseOrderDetail: { right: readersOf('requisition'), run: toBuy },
  purchase_chooseRequisition: { right: readersOf('purchase'), run: pickRequisitions },
  purchase_chooseRequisitionDetail: {
    right: readersOf('purchase'),
    // An unknown number leaves an empty list to offer, not a refusal. `requested` is called once
    // here, and its result runs over the requisitions found.
    run: (call) => offer(call, call.company.bills.effective('requisition').filter(({ header }) => header.xtdh === call.body.xtdh).flatMap(requested(call)), 'detail'),
  },
  purchase_gldhd: {
    right: readersOf('purchase', 'prepayment'),
    run({ body, company }) {
      // A bill or supplier that isn't found is replaced by an empty object, so the page gets empty
      // contact texts and no error.
      const { gysbm } = company.bills.numbered(body.xtdh)?.header ?? {}
      const { lxr = '', lxdh = '' } = company.suppliers.find((supplier) => supplier.gysbm === gysbm) ?? {}
      return { lxr, lxdh }
    },
  },
  purchase_generateStorage: follow('entrybank', storage, true),
  purchase_generatePrepayment: follow('prepayment', prepaymentFor),
  purchase_generateOrder: follow('dinhuo', order),
  purchase_return_generatePayment: {
    right: billRight(billKinds.purchasereturn, 'create:create_other'),
    run(call) {
      const bill = billOf(call, 'purchasereturn', call.body.id)
      // `follow` takes only purchases as its source, so this handler finds the return and checks
      // its state itself.
      if (!isEffective(bill)) throw new Refusal('只有生效状态的单据才能生成后续单据！')
      return payment(bill, call)
    },
  },
} satisfies Module
