/*
 * Sets up the endpoints for paying suppliers: payments, payments in advance and offsets, together
 * with the lists from which such bills pick their documents. `payables` and `prepayments` supply
 * the open documents both to the pick lists and to the checks. The bill modules take hooks:
 * `saving` derives and checks what is written, `ready` holds the stricter conditions, and `loaded`
 * refreshes amounts that may have changed since.
 */
import { hexiaoinfo } from '../../src/shared/config/options'
import type { SupplierDocument } from '../../src/shared/endpoints/payments'
import { clean, sumOf } from '../../src/shared/numbers'
import type { Call, Module } from '../calls/call'
import { billModule } from '../kinds/bill-module'
import type { Bill, Content, Row } from '../company/bill-store'
import { moneyOf } from '../money/funds'
import { payables, settledByRow } from '../money/payables'
import { prepayments, purchaseCosts } from '../money/prepayments'
import { receiptState } from '../goods/purchasing'
import { checkSettled, settledWord, upToDate } from '../money/receivables'
import { settlingModule } from '../money/settling'
import { Refusal } from '../calls/reply'
import { found, groupBy, matches, page, within } from '../calls/select'

const prepayment = billModule('prepayment', {
  /** Only what is paid can be used: a draft has nothing to tell. */
  facts({ company }) {
    // Built outside the returned function, so the documents are worked out once and then looked up
    // for each bill.
    const paid = new Map(prepayments(company).map((document) => [document.xtdh, document]))
    return ({ id, header }) => {
      // A bill that isn't among the prepayments keeps both amounts undefined, and its settling
      // word is judged from 0 and 0.
      const { yfje: payyfje, hxje: payhxje } = paid.get(header.xtdh) ?? {}
      return { prepayment_id: id, payyfje, payhxje, hexiao: settledWord(payyfje ?? 0, payhxje ?? 0, hexiaoinfo) }
    }
  },
  loaded({ header }, { company }) {
    // Only a bill still in the state 制订 gets the current costs of its purchase; for the others
    // nothing is added.
    const purchase = header.lczt === '制订' && header.cgdh && company.bills.numbered(header.cgdh)
    return purchase ? { upmsPrepayment: { ...header, ...purchaseCosts(company)(purchase) } } : {}
  },
  saving(next, { company }) {
    const { cgdh, gysbm } = next.header
    // The purchase must be in effect and belong to the same supplier. A prepayment without a
    // purchase number passes.
    const isOwn = company.bills.effective('purchase').some(({ header }) => header.xtdh === cgdh && header.gysbm === gysbm)
    if (cgdh && !isOwn) throw new Refusal('采购单已回退，或不属于此供应商，请重新选择！')
    // Whatever amount was sent is replaced by the one derived from the bill, and `ready` relies on
    // that figure.
    next.header.yfje = moneyOf(next)
  },
  /** Two who pay for the same purchase pay no more than it costs. */
  ready({ header: { cgdh, yfje } }, { company }) {
    if (!yfje) throw new Refusal('请先填写预付金额！')
    const purchase = cgdh && company.bills.numbered(cgdh)
    if (!purchase) return
    const { cgje, yyfje } = purchaseCosts(company)(purchase)
    // With a purchase of 1000 and 600 already paid, 500 is refused because 1100 exceeds 1000,
    // while 400 passes. `clean` comes before the comparison so that rounding noise in the sum
    // doesn't decide it.
    if (yyfje > 0 && clean(yyfje + yfje) > cgje) throw new Refusal(`${cgdh}共${cgje}元，已预付${yyfje}元，请减少本次预付金额！`)
  },
})

/** Whose document a row names is what the document says, and no more of it is offset than is open. */
function checkOffsets({ blocks: { writeoff = [] } }: Content, { company }: Call, known?: Bill) {
  const documents = payables(company, known)
  // Each supplier's rows are compared with that supplier's documents alone, so a row can't be
  // matched with a document of another firm.
  for (const rows of groupBy(writeoff, ({ gysbm }) => gysbm))
    checkSettled(rows, documents.filter(({ gysbm }) => gysbm === rows[0].gysbm), { names: ['ydId', 'ybid'], open: ['wglje', '未付金额'], amount: settledByRow })
}

/**
 * Joins the distinct values in the order they first appear: S1, S2, S1 becomes "S1,S2".
 */
const together = (rows: Row[], field: string) => [...new Set(rows.map((row) => row[field]))].join(',')

const writeoff = billModule('writeoff', {
  search: ['xtdh', 'zbdh', 'zy'],
  /** A bill is found by any of its suppliers and documents. */
  facts: () => ({ blocks: { writeoff: rows = [] } }) => ({ cxzje: sumOf(rows, ({ cxje }) => cxje), gysbm: together(rows, 'gysbm'), cxydh: together(rows, 'cxydh') }),
  loaded({ blocks: { writeoff = [] } }, { company }) {
    const documents = payables(company)
    // Supplier and number must both fit. `ydId` is converted because the strict comparison would
    // miss a number that arrived as text.
    return { writeoff: upToDate(writeoff, ({ gysbm, ydId }) => documents.find((one) => one.gysbm === gysbm && one.ybid === Number(ydId)), ['yfje', 'wfje'], 'jsyfje') }
  },
  check: checkOffsets,
  ready({ blocks }) { if (!blocks.writeoff?.length) throw new Refusal('请选择冲销单号！') },
})

/** What effective bills have left open, but for what the asking bill names already */
function offered<Document extends Row & SupplierDocument>(documents: Document[], settledField: 'yfje' | 'hxje', { body }: Call) {
  const [numbers, firms] = [body.yddhs, body.ydgysbms].map((joined) => String(joined ?? '').split(',')) as [string[], string[]]
  // The two lists run in parallel. With `yddhs` "A1,A2" and `ydgysbms` "S1,", A1 is taken for S1
  // only, while A2 is taken whatever its firm, because its place in the second list is empty.
  const isTaken = ({ xtdh, gysbm }: Row) => numbers.some((number, index) => number === xtdh && (!firms[index] || firms[index] === gysbm))
  // Asks whether the amounts differ, not which is larger, so a negative document that is partly
  // settled is offered too.
  return page(documents.filter((row) => row.je !== row[settledField] && !isTaken(row) && (!body.gysbm || row.gysbm === body.gysbm)
    && matches(row, { djlx: body.djlx }) && within(row.kdrq, body.kdrqc, body.kdrqd) && found(row, body.search, ['xtdh', 'zbdh', 'gysbm', 'gysmc', 'zy'])), body)
}

/** The purchases of a supplier, one of which is to be paid in advance */
function purchases({ body, company }: Call) {
  const [stateOf, costsOf] = [receiptState(company), purchaseCosts(company)]
  const own = company.bills.effective('purchase')
    .filter(({ header }) => (!body.gysbm || header.gysbm === body.gysbm) && found(header, body.search, ['xtdh', 'gysbm', 'gysmc', 'bz']))
  // The costs are spread last and win over header fields of the same name.
  return page(own.map((bill) => ({ ...bill.header, purchase_id: bill.id, rkzt: stateOf(bill), ...costsOf(bill) })), body)
}

export default {
  ...settlingModule('payment', {
    partner: 'gysbm', money: ['fkje', '付款'],
    documents: { of: payables, names: ['ydId', 'ybid'], open: ['wglje', '未付金额'], amount: 'bcfkje', settled: 'jsyfje', repeats: ['yfkje', 'wfkje'] },
    advances: { of: prepayments, names: ['yfdh', 'xtdh'], open: ['wglje', '未核销金额'], amount: 'yfje' },
  }),
  ...prepayment,
  prepayment_create: prepayment.prepayment_save,
  prepayment_update: prepayment.prepayment_save,
  ...writeoff,
  payment_cope_list: { right: ['upms:payment:read', 'upms:writeoff:read'], run: (call) => offered(payables(call.company), 'yfje', call) },
  payment_pay_list: { right: 'upms:payment:read', run: (call) => offered(prepayments(call.company), 'hxje', call) },
  prepayment_choosepurchase: { right: 'upms:prepayment:read', run: purchases },
} satisfies Module
