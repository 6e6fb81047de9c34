/*
 * Plays through what can happen between a purchase and its payment: deposits, payments that use
 * them up in part or whole, a refund and written-off change. sampleSupplierPayments picks the
 * documents and passes them to helpers that each add one bill. The state given to a helper decides
 * whether the bill is effective or a draft, and some drafts are then submitted. What is open is
 * read a second time before the write-offs, because the payments have changed it.
 */
import { isOfKind } from '../../src/shared/bill-kinds'
import { dayAfter, getNowDay } from '../../src/shared/dates'
import { clean, rounded } from '../../src/shared/numbers'
import type { Bill, Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { payables, payingRow, type Payable } from '../money/payables'
import { prepaymentFor } from '../money/prepayments'
import { receiptState } from '../goods/purchasing'
import { settle } from './settle'
import { submit } from './submit'
import { handledBy } from '../company/people'

const dayBefore = (days: number) => dayAfter(getNowDay(), -days)

/**
 * The fields that the bills here have in common; the first of the staff handles them.
 */
function header({ staff: [clerk] }: Company, kdrq: string, lczt: string, zy: string): Row {
  return { kdrq, lczt, zbdh: '', zy, ...handledBy(clerk) }
}

/** A part of what a purchase costs is paid when it is placed. */
function deposit(company: Company, purchase: Bill, share: number, lczt = '生效'): Bill {
  const made = prepaymentFor(purchase, { company })
  // Rounded to hundreds: a fifth of 12,345 is 2469 and becomes 2500.
  const yfje = rounded(purchase.header.zje * share, -2)
  const { jszh, settlement } = settle(company, company.accounts[9], yfje)
  // The later spreads win, so date, state and amount from here replace those that prepaymentFor
  // proposes.
  return company.bills.add('prepayment', { ...made.header, ...header(company, dayAfter(purchase.header.kdrq, 1), lczt, '订金'), jszh, yfje }, { settlement })
}

/** Pays a document with money and so much of a deposit; what is left below ten yuan is written off. */
function pay(company: Company, payable: Payable, { header: advance }: Bill, used: number, lczt = '生效'): Bill {
  const { gysbm, gysmc, wglje } = payable
  const cxje = rounded(wglje % 10, 2)
  // Money, deposit and write-off together make up the open amount: 1234.56 with 200 used writes
  // off 4.56 and pays 1030.
  const fkje = clean(wglje - cxje - used)
  const { jszh, settlement } = settle(company, company.accounts[9], fkje)
  return company.bills.add('payment', { ...header(company, dayBefore(1), lczt, '货款'), gysbm, gysmc, fkje, jszh }, {
    settlement,
    writeoff: [payingRow(company, payable, clean(wglje - cxje), cxje)],
    prepaid: [{
      rowno: 1, prepaidId: company.newId(), yfdh: advance.xtdh, djlx: '预付款单', kdrq: advance.kdrq, yfje: advance.yfje, yhxje: 0, whxje: advance.yfje, bchxje: used, sm: '',
    }],
  })
}

/** What a maker took back is paid back. */
function refund(company: Company, payable: Payable) {
  const { gysbm, gysmc, wglje } = payable
  // Settled in full with its own sign, without rounding or write-off.
  const { jszh, settlement } = settle(company, company.accounts[9], wglje)
  company.bills.add('payment', { ...header(company, dayBefore(3), '生效', '退货款'), gysbm, gysmc, fkje: wglje, jszh },
    { settlement, prepaid: [], writeoff: [payingRow(company, payable, wglje)] })
}

/** Small change that no firm will ask for is written off, for several at once. */
function writeOffChange(company: Company, documents: Payable[], lczt: string) {
  const writeoff = documents.map(({ ybid, xtdh, djlx, kdrq, gysbm, gysmc, je, yfje, wglje }, index): Row => ({
    rowno: index + 1, detailId: company.newId(), ydId: ybid, cxydh: xtdh, djlx, kdrq, gysbm, gysmc, djje: je, yfje, wfje: rounded(je - yfje, 2), cxje: rounded(wglje % 10, 2), sm: '',
  }))
  return company.bills.add('writeoff', header(company, dayBefore(lczt === '生效' ? 8 : 0), lczt, '尾数抹零'), { writeoff })
}

/** Deposits and what became of them, a refund, and write-offs, beside what makers and carriers are paid as a rule */
export function sampleSupplierPayments(company: Company) {
  const { bills } = company
  const open = payables(company)
  // Keeps receipts with more than 1000 open whose purchase can be found by number; a payable that
  // isn't such a receipt drops out here.
  const received = open.flatMap((payable) => {
    const purchase = bills.numbered(bills.find('entrybank', payable.ybid)?.header.gldh)
    return purchase && payable.wglje > 1000 ? [{ payable, purchase }] : []
  })
  for (const [index, { payable, purchase }] of received.slice(0, 5).entries()) {
    const advance = deposit(company, purchase, 0.2)
    // Every second deposit is used up, the others only by half.
    const used = index % 2 ? advance.header.yfje : advance.header.yfje / 2
    // Two payments take effect, the third stays a draft and the fourth is submitted. The fifth
    // receipt gets a deposit but no payment.
    if (index < 2) pay(company, payable, advance, used)
    if (index === 2) pay(company, payable, advance, used, '制订')
    if (index === 3) submit(company, pay(company, payable, advance, used, '制订'))
  }

  const stateOf = receiptState(company)
  // Nothing of these has come in yet, so their deposits stay unused: one effective, one submitted,
  // one a draft. Fewer purchases simply give fewer deposits.
  const [first, second, third] = bills.effective('purchase').filter((purchase) => stateOf(purchase) === '未入库')
  if (first) deposit(company, first, 0.3)
  if (second) submit(company, deposit(company, second, 0.3, '制订'))
  if (third) deposit(company, third, 0.3, '制订')

  const back = open.findLast(({ djlx }) => isOfKind(djlx, 'purchasereturn'))
  if (back) refund(company, back)
  // Only documents with a nonzero glje and at least one yuan beyond the tens: 1203.40 counts,
  // 1200.50 doesn't. Both write-offs cut from this one list, so no document is in both.
  const change = payables(company).filter(({ glje, wglje }) => glje && wglje % 10 >= 1)
  writeOffChange(company, change.slice(0, 3), '生效')
  writeOffChange(company, change.slice(3, 5), '制订')
}
