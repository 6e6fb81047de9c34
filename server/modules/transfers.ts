/*
 * Moves goods between warehouses or places, and works out from open orders what should be moved.
 * The pickers and dihou_generateAllot all start from transferable, so they agree on which order
 * lines still need a transfer, and workOn adds the processing that is open on those lines.
 * Committing runs bring, which leaves its stock notes in `moved` on the bill; updateCost later
 * writes costs into those same notes. Both updateCost and settle work on effective transfers only.
 */
import { billKinds, billRight } from '../../src/shared/bill-kinds'
import { clean, numberOf, rounded } from '../../src/shared/numbers'
import { readersOf } from '../calls/access'
import type { Call, Module } from '../calls/call'
import { billOf } from '../kinds/bill-module'
import { mustBeComplete } from '../kinds/checks'
import { idOf, isEffective, linesOf, type Bill, type Row } from '../company/bill-store'
import { goodsModule } from '../goods/goods-module'
import { put, take } from '../goods/moves'
import { progress } from '../goods/order-progress'
import { hungOnLines, openWork } from '../goods/processing'
import { facts, requisitionLine } from '../goods/purchasing'
import { Refusal } from '../calls/reply'
import { keptGoods } from '../goods/stock'
import { orders } from '../../src/shared/sales'
import { customerTexts, pick } from '../calls/select'
import { settlementOf, settlementState, unsettled } from '../money/settlements'
import { leftOf, takenBy } from '../kinds/takes'
import { takings } from '../../src/shared/takes'
import { processingCategoriesOf } from '../data/processing'
import { follow, mustHave } from './orders'
import { pickOrders } from './source-lines'
import { offer } from '../goods/source-lines'

/** The goods leave one warehouse and arrive in the other as they left: each batch stays by itself. */
function bring(transfer: Bill, { company }: Call) {
  const { header: { dcbm, drbm }, blocks: { detail = [] } } = transfer
  // take answers with one list of notes for each line, in the order of the lines, and the index
  // below relies on that to find the place where the goods arrive.
  const taken = take(company, detail.map((line) => ({ ...line, ckbm: dcbm, cwmc: line.dccw, to: { ckbm: drbm, cwmc: line.drcw } })))
  // Each note of goods taken is followed at once by the note of the same goods put into the other
  // warehouse. A line that was served from three batches thus leaves six notes. They are kept on
  // the bill because updateCost needs them.
  transfer.moved = taken.flatMap((notes, index) => notes.flatMap((note) => [note, put(company, note, { ckbm: drbm, cwmc: detail[index].drcw })]))
}

function mustSayWhere(transfer: Bill) {
  const { header: { dcbm, drbm }, blocks: { detail = [] } } = transfer
  // This has to come first: two missing warehouses would be equal below and bring up the wrong
  // message.
  mustBeComplete({ required: 'dcbm 调出仓库, drbm 调入仓库' }, transfer.header)
  // Between two warehouses the places may stay empty. Within one warehouse each line needs a
  // target other than its source: from A to B passes, from A to A or to nothing is refused.
  if (dcbm === drbm && detail.some(({ dccw, drcw }) => !drcw || drcw === dccw)) throw new Refusal('在同一仓库内调拨时，请为每行商品选择另一个调入仓位！')
}

/** What orders still wait for and no effective transfer brings. How much of it others hold stands beside it. */
function transferable({ company }: Pick<Call, 'company'>): (order: Bill) => Row[] {
  // These lookups cover the whole company, so they are made once here and shared by every order
  // that the returned function is called with. Callers should call transferable once, not for each
  // order.
  const [brought, progressOf, kept] = [takenBy(company, takings.transferring), progress(company), keptGoods(company)]
  // Lines whose goods aren't in keptGoods never need a transfer. The others get their quantities
  // first, since the last filter reads wcksl and dbsl: a line stays only while something is both
  // undelivered and not yet brought.
  return (order) => linesOf(order).filter(({ spbm }) => kept.has(spbm)).map((line): Row => ({
    ...line, ...pick(order.header, ['xtdh', 'kdrq']), ...progressOf(order, line),
    dbsl: brought(line).done, dbglsl: brought(line).held, dbwglsl: leftOf(line, brought(line).held),
  })).filter((line) => line.wcksl && leftOf(line, line.dbsl))
}

/** What is still to be done to some lines of orders; `tjgdj` is what a workshop gets for it, which is less than the customer pays. */
function workOn({ company }: Call, lines: Row[]) {
  // The keys are turned into numbers here and at the lookup, so an id matches whether it is held
  // as text or as a number. Work without a known category gets an empty price.
  const costs = new Map(processingCategoriesOf(company).map(({ typeId, jgdj }) => [Number(typeId), jgdj]))
  const wanted = new Set(lines.map(({ mxid }) => mxid))
  return company.bills.effective(...orders).flatMap(openWork(company, takings.transferring)).filter(({ detailId }) => wanted.has(Number(detailId)))
    .map((entry) => ({ ...entry, tjgdj: costs.get(Number(entry.jglbId)) ?? '' }))
}

function orderLines(call: Call) {
  const linesFrom = transferable(call)
  // Without an orderId the lines of all effective orders are offered.
  const lines = call.company.bills.effective(...orders).filter(({ id }) => !call.body.orderId || id === Number(call.body.orderId)).flatMap(linesFrom)
  return { ...offer(call, lines, 'detail'), machining: workOn(call, lines) }
}

function effectiveTransfer(call: Call): Bill {
  const transfer = billOf(call, 'allotment', call.body.id)
  if (!isEffective(transfer)) throw new Refusal('只有生效状态的调拨单才能进行此操作！')
  return transfer
}

/** The goods have cost what the lines say from where these have brought them to. */
function updateCost(call: Call) {
  const { moved = [], blocks: { detail = [] } } = effectiveTransfer(call)
  // The costs are looked up by line, and a note carries the id of its line in mxid. All batches of
  // one line therefore get the same cost.
  const costs = new Map(detail.map((line) => [idOf(line), numberOf(line.cbdj)]))
  // Only notes with a positive quantity are changed, which are the arrivals; what left the first
  // warehouse keeps the cost it had.
  for (const note of moved.filter(({ sl }) => sl > 0)) note.cbdj = costs.get(note.mxid)
}

/** 加工结算单 for all work of a transfer that isn't on one yet */
function settle(call: Call) {
  const { company, session: { user } } = call
  const transfer = effectiveTransfer(call)
  // Work that is already on a settlement is no longer among the unsettled, so settling a transfer
  // again finds only what is left and is refused when that is nothing.
  const work = unsettled(company).filter(({ allotId }) => allotId === transfer.id)
  if (!work.length) throw new Refusal('调拨单没有未结算的加工明细！')
  if (!transfer.header.dwbm) throw new Refusal('调拨单没有加工单位！')
  const { header, blocks } = settlementOf(company, work)
  return { statementId: company.bills.add('processing', { ...header, cjr: user.realname, cjrId: user.userId, bz: '' }, blocks).id }
}

const pickers = readersOf('allotment')

export default {
  ...goodsModule('allotment', {
    search: ['xtdh', 'zbdh', 'gldh', ...customerTexts, 'dcck', 'drck', 'jgdw', 'jsr', 'bz'],
    saving({ blocks }) { blocks.machining = hungOnLines(blocks) },
    states: { jszt: settlementState },
    facts({ company }) {
      // The orders are indexed once for the whole list, by their number. A transfer whose gldh
      // names no order simply gets no customer texts.
      const ordered = new Map(company.bills.of(...orders).map(({ header }) => [header.xtdh, header]))
      // Goods of an order are on their way for its customer.
      return (transfer) => pick(ordered.get(transfer.header.gldh) ?? {}, customerTexts)
    },
    asked: { jsr: 'qgr' },
    ready: mustSayWhere,
    committed: bring,
  }),
  allotment_chooseOrder: {
    right: pickers,
    run(call) {
      // An order can be picked only if at least one of its lines still needs a transfer.
      const linesFrom = transferable(call)
      return pickOrders(call, (order) => linesFrom(order).length > 0)
    },
  },
  allotment_chooseOrderDetail: { right: pickers, run: orderLines },
  allotment_updateCost: { right: billRight(billKinds.allotmentCost, 'index:commit'), run: updateCost },
  allot_generateProcess: { right: billRight(billKinds.processing, 'index:create'), run: settle },
  /** The transfer that the pickers would make */
  dihou_generateAllot: follow('allotment', (order, _, call) => {
    const { company } = call
    // Stricter than the pickers: a line that other transfers hold completely is left out, even if
    // none of them is effective yet.
    const lines = transferable(call)(order).filter(({ dbwglsl }) => dbwglsl)
    mustHave(lines)
    const lineOf = requisitionLine(company)
    // The quantity is the smaller of what is undelivered and what nobody holds: with 10
    // undelivered and 6 not held, the line gets 6. dhid keeps the id of the order line, by which
    // the work below finds its new line.
    const detail = lines.map((line) => lineOf({ ...pick(line, facts), sl: Math.min(line.wcksl, line.dbwglsl), dhid: line.mxid, dhdh: line.xtdh }))
    // The work came with the id of the order line. It is hung on the new transfer line instead,
    // and yjgmxid remembers the old id. The price is the workshop's: 4 pieces at 2.5 make a jgje
    // of 10.
    const machining = workOn(call, lines).map(({ detailId, tjgdj: jgdj, ...entry }): Row => ({
      ...entry, mxid: company.newId(), detailId: detail.find(({ dhid }) => dhid === Number(detailId))!.mxid, yjgmxid: detailId,
      jgdj, jgje: rounded(clean(numberOf(entry.jjsl) * numberOf(jgdj)), 2),
    }))
    // The header names no warehouses; they have to be filled in before mustSayWhere lets the
    // transfer pass.
    return { header: { dbyj: '订货单号' }, blocks: { detail, machining } }
  }),
} satisfies Module
