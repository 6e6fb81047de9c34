/*
 * Reports on the lines of effective purchases, requisitions, stock-ins and purchase returns.
 * `reported` does the filtering and builds the common row; each report then adds progress or
 * amounts to it. The three purchase reports share `bought` and differ in which lines they keep and
 * what they total. Progress is read from `purchasing`, which is set up once per call.
 */
import { billKinds } from '../../src/shared/bill-kinds'
import { dateDiff } from '../../src/shared/dates'
import type { BoughtLine, SuppliedLine } from '../../src/shared/endpoints/purchase-reports'
import { numberOf, shareOf, sumOf } from '../../src/shared/numbers'
import type { Call, Module } from '../calls/call'
import { type Bill, linesOf, type Row } from '../company/bill-store'
import { purchasing } from '../goods/purchasing'
import { found, goodsTexts, isTrue, matches, page, pageWith, pick, within } from '../calls/select'
import { goodsOf } from '../goods/asked'

/**
 * These are matched against the bill's header laid over the line, those in `ofLines` against the
 * line alone. A filter in the wrong list can therefore look at another value of the same name.
 */
const ofBills = ['gysbm', 'xtdh', 'cgyj', 'qgyj', 'gldh', 'qgbm', 'qgr']
const ofLines = ['spdj', 'pc', 'cglb', 'dhdh']
const shown = ['spbm', 'spmc', 'spgg', 'ppmc', 'dw', 'spdj', 'pc', 'cglb', 'dhrq', 'sl'] as const

/** The lines of bills of the buying side that the filters let through, each with its bill and its goods */
function reported({ body, company }: Call, bills: Bill[]): { bill: Bill, line: Row, row: SuppliedLine }[] {
  // The search text is blanked here and applied below to goods and bill together, so that a bill
  // number or a supplier's name can match as well as the goods themselves.
  const goods = goodsOf({ company, body: { ...body, search: '' } })
  return bills.filter(({ header }) => within(header.kdrq, body.kdrqc, body.kdrqd)).flatMap((bill) => linesOf(bill).flatMap((line) => {
    const item = goods.get(line.spbm)
    // A requisition names the supplier of each line.
    const named = { ...line, ...bill.header, gysbm: bill.header.gysbm ?? line.gysbm, gysmc: bill.header.gysmc ?? line.gysmc, pc: line.pc }
    // A line whose goods aren't among those found is dropped, whatever the other filters say. A
    // line without an arrival day is tested as an empty text.
    const isMeant = item && within(line.dhrq ?? '', body.dhrqc, body.dhrqd) && matches(named, pick(body, ofBills)) && matches(line, pick(body, ofLines))
      && found({ ...item, ...named }, body.search, ['xtdh', 'gysbm', 'gysmc', 'qgbm', 'qgr', ...goodsTexts])
    if (!isMeant) return []
    // The supplier comes from `named`, so a requisition's row shows the one its line names. The
    // quantities that later reports put under the same names replace those set here.
    const row = { ...pick(named, ['kdrq', 'xtdh', 'gysbm', 'gysmc']), ...pick(line, shown), ...pick(item, ['goodsId', 'url']), qxsl: numberOf(line.qxsl) }
    return [{ bill, line, row }]
  }))
}

/** The lines of effective purchases, with what has come in of them and what has not */
function bought(call: Call): BoughtLine[] {
  const progress = purchasing(call.company)
  return reported(call, call.company.bills.effective('purchase')).map(({ bill, line, row }) => {
    const { rksl, left } = progress.purchase(line)
    return { ...row, purchaseId: bill.id, cgyj: bill.header.cgyj, rksl, wrksl: left, je: line.je }
  })
}

/** What hasn't come in yet, and what it costs */
function outstanding(call: Call) {
  // The amount shrinks to the share of what is still to come: a line of 10 for 500 with 4
  // outstanding counts as 200. The total below then adds up the same shares, not the full orders.
  const rows = bought(call).filter(({ wrksl }) => wrksl).map((row) => ({ ...row, je: shareOf(row.je, row.wrksl, row.sl) }))
  // Totals are taken over the filtered rows before paging, so they don't change from page to page.
  return pageWith(rows, call.body, { zsl: sumOf(rows, ({ wrksl }) => wrksl), zje: sumOf(rows, ({ je }) => je) })
}

/** What should have come in by a day */
function due(call: Call) {
  const { body } = call
  // Days are compared as text. A line due on the asked day itself is included, one without an
  // arrival day is not, and without `rqd` the comparison fails for each line and the list is
  // empty.
  const rows = bought(call).filter(({ dhrq, wrksl }) => dhrq && dhrq <= body.rqd && wrksl).map((row) => ({ ...row, cqts: dateDiff(row.dhrq, body.rqd) }))
  return pageWith(rows, body, { zsl: sumOf(rows, ({ wrksl }) => wrksl) })
}

/** How far purchases have got; those that have come in altogether can be left out. */
function tracked(call: Call) {
  // The default holds only when the field is missing, so completed purchases are shown unless the
  // page says otherwise.
  const { qbrk = true } = call.body
  return page(bought(call).filter(({ wrksl }) => wrksl || isTrue(qbrk)), call.body)
}

function requested(call: Call) {
  const progress = purchasing(call.company)
  return page(reported(call, call.company.bills.effective('requisition')).map(({ bill, line, row }) => {
    // For a requisition `left` is what has not been bought yet, whereas in `bought` it is what has
    // not come in; hence the different field names.
    const { cgsl, rksl, left: wcgsl } = progress.requisition(line)
    return { ...row, ...pick(bill.header, ['qgbm', 'qgr', 'qgyj']), requisitionId: bill.id, cgsl, wcgsl, rksl }
  }), call.body)
}

/** What came in, and below 0 what went back */
function summary(call: Call) {
  const { body, company } = call
  const bills = company.bills.effective('entrybank', 'amountentrybank', 'purchasereturn').filter(({ kind }) => matches({ djlx: billKinds[kind].name }, pick(body, ['djlx'])))
  return page(reported(call, bills).map(({ bill: { kind }, line, row }) => {
    // Each price and amount falls back on the one before it. A line with only dj 20 gets 20 as
    // cgdj and rkdj; one with cgdj 18 and no rkdj gets 18 for both. Null or an empty text doesn't
    // trigger the fallback.
    const { sl, dj, je, cgdj = dj, cgje = je, rkdj = cgdj, rkje = cgje } = line
    const sign = kind === 'purchasereturn' ? -1 : 1
    // The sign goes on quantity and amounts but not on prices: 3 pieces returned at 20 show as -3,
    // price 20 and amount -60.
    return { ...row, djlx: billKinds[kind].name, sl: sign * numberOf(sl), cgdj, cgje: sign * numberOf(cgje), rkdj, rkje: sign * numberOf(rkje) }
  }), body)
}

export default {
  purchase_not_received: { right: 'upms:purchaseNotReceived:read', run: outstanding },
  purchase_remind: { right: 'upms:purchaseRemind:read', run: due },
  purchase_tracking: { right: 'upms:purchaseTracking:read', run: tracked },
  requisition_tracking: { right: 'upms:requisitionTracking:read', run: requested },
  purchase_summary: { right: 'upms:purchaseSummary:read', run: summary },
} satisfies Module
