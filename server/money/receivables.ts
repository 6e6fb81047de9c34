import { billKinds, depositOf, type BillDirectory, type BillKind } from '../../src/shared/bill-kinds'
import type { OpenAdvance, OpenDocument as SharedDocument, OpenReceivable } from '../../src/shared/endpoints/receivables'
import { clean, numberOf, rounded, sumOf } from '../../src/shared/numbers'
import { isEffective, nameOf, type Bill, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { customerOf } from '../company/customers'
import { Refusal } from '../calls/reply'
import { deliveries, orders, returns } from '../../src/shared/sales'
import { groupBy, newestFirst } from '../calls/select'

/** A document of a customer that money can still be set against */
export type OpenDocument = Row & SharedDocument

/** What is set against something: by all saved bills, and by the effective ones; `holder` is one that may be forgotten, as it isn't effective. */
export interface Used { linked: number, settled: number, holder?: string }

/** Rows of bills that set money against documents, and which document each means */
interface Uses {
  by: readonly BillDirectory[]
  block: string
  of: (row: Row, bill: Bill) => unknown
  amount: (row: Row) => number
}

const used = ({ bchxje }: Row) => numberOf(bchxje)

/** A delivery is paid by receipts and write-offs, and by the advances that it uses itself. */
const ofReceivables: Uses[] = [
  { by: ['receivables', 'charge'], block: 'writeoff', of: ({ ydId }) => ydId, amount: ({ bcskje, cxje }) => Number(bcskje || 0) + Number(cxje || 0) },
  { by: deliveries, block: 'verifys', of: (_, { id }) => id, amount: used },
]
const ofAdvances: Uses[] = [
  { by: ['receivables'], block: 'prepaid', of: ({ ysdh }) => ysdh, amount: used },
  { by: deliveries, block: 'verifys', of: ({ yskdh }) => yskdh, amount: used },
]

/** What is set against each document: by any saved bill, and by the effective ones */
export function usedBy({ bills }: Company, uses: Uses[], except?: Bill): Map<unknown, Used> {
  const sums = new Map<unknown, Used>()
  for (const { by, block, of, amount } of uses) for (const bill of bills.of(...by).filter((one) => one !== except)) {
    for (const row of bill.blocks[block] ?? []) {
      const sum: Used = sums.get(of(row, bill)) ?? { linked: 0, settled: 0 }
      sum.linked += amount(row)
      if (isEffective(bill)) sum.settled += amount(row)
      else if (amount(row)) sum.holder = nameOf(bill)
      sums.set(of(row, bill), sum)
    }
  }
  return sums
}

const none: Used = { linked: 0, settled: 0 }

function openings(company: Company, djlx: string) {
  return company.openings.filter((opening) => opening.djlx === djlx).map(({ id, khbm, kdrq, amount }) => ({
    id, amount, djlx, header: { ...customerOf(company.customers.find((customer) => customer.khbm === khbm)!), xtdh: `QC${id}`, kdrq },
  }))
}

const effective = <Kind extends BillDirectory>({ bills }: Company, kinds: readonly Kind[], amount: (header: Bill<Kind>['header']) => number, nameOf = ({ name }: BillKind) => name) =>
  kinds.flatMap((kind) => bills.effective(kind).map(({ id, header }) => ({ id, header, djlx: nameOf(billKinds[kind]), amount: amount(header) })))
    .filter((document) => document.amount)

/** 应收: opening balances, deliveries and returns (below 0), each with what is received and what is still open. */
export function receivables(company: Company, except?: Bill): (Row & OpenReceivable)[] {
  const sums = usedBy(company, ofReceivables, except)
  return [
    ...openings(company, '期初应收'),
    ...effective(company, deliveries, ({ zje }) => zje),
    ...effective(company, returns, ({ zje }) => -zje),
  ].map(({ id, header, djlx, amount }) => {
    const { linked, settled, holder } = sums.get(id) ?? none
    return {
      ...header, ybid: id, receivableId: id, djlx, jsje: amount, jsysje: rounded(settled, 2), glje: rounded(linked, 2), wglje: rounded(amount - linked, 2), holder,
    }
  }).toSorted(newestFirst)
}

/** 预收: opening advances, advance receipts and the deposits of orders, each with what is used of it. */
export function advances(company: Company, except?: Bill): (Row & OpenAdvance)[] {
  const sums = usedBy(company, ofAdvances, except)
  return [
    ...openings(company, '期初预收'),
    ...effective(company, ['advancereceived'], ({ ysje }) => Number(ysje)),
    ...effective(company, orders, ({ ysje }) => Number(ysje), depositOf),
  ].map(({ id, header, djlx, amount }) => {
    const { linked, settled, holder } = sums.get(header.xtdh) ?? none
    return { ...header, ybid: id, djlx, ysje: amount, hxje: rounded(settled, 2), hxwglje: rounded(amount - linked, 2), holder }
  }).toSorted(newestFirst)
}

/** What a customer has paid in advance for an address (`lsys`), and how much of it is used (`lshx`) */
export function advanceBalance(company: Company, khbm: string, shdz?: string) {
  const own = advances(company).filter((advance) => advance.khbm === khbm && (!shdz || advance.shdz === shdz))
  return { lsys: sumOf(own, ({ ysje }) => ysje), lshx: sumOf(own, ({ hxje }) => hxje) }
}

/** Whether there is this much to take: an amount below 0 is taken of what is below 0. */
export const covers = (open: number, amount: number) => Math.abs(amount) <= Math.abs(open) && amount * open >= 0

/** A row of a receipt that takes so much for a document, and writes the offset off */
export const receivingRow = ({ newId }: Company, { ybid: ydId, xtdh: ywdh, djlx, kdrq, lxr, shdz, jsje: djje, jsysje: yskje }: Row, bcskje: number, cxje = 0): Row =>
  ({ rowno: 1, writeoffId: newId(), ydId, ywdh, djlx, kdrq, lxr, shdz, djje, yskje, wskje: rounded(djje - yskje, 2), bcskje, cxje, sm: '' })

/** How far an amount is settled, in three words: not at all, in part, or wholly */
export function settledWord(amount: number, settled: number, [none, partly, wholly]: readonly string[]): string {
  if (settled * amount <= 0) return none
  return covers(settled, amount) ? wholly : partly
}

/** How far deliveries and returns are settled, in the words of the kind */
export function settledStates(company: Company, words: readonly string[]): (bill: Bill) => string {
  const documents = new Map(receivables(company).map((document) => [document.ybid, document]))
  return ({ id }) => {
    const { jsje, jsysje } = documents.get(id) ?? { jsje: 0, jsysje: 0 }
    return settledWord(jsje, jsysje, words)
  }
}

/** The rows of a bill with what is paid of their documents and what is open by now, under the names `paid` and `open`. */
export function upToDate<Used extends Row>(rows: Used[], documentOf: (row: Used) => Row | undefined, [paid, open]: [paid: string, open: string], settled: string): Used[] {
  return rows.map((row) => {
    const document = documentOf(row)
    return document ? { ...row, [paid]: document[settled], [open]: rounded(document.jsje - document[settled], 2) } : row
  })
}

/** The rows in which a bill uses money that was paid in advance, with what is used of it and what is left by now; `amount` is how much it was. */
export function advancesByNow<Used extends Row>(rows: Used[], documents: Row[], [document, amount]: [document: string, amount: string]): Used[] {
  const known = new Map(documents.map((one) => [one.xtdh, { ...one, jsje: one[amount] }]))
  return upToDate(rows, (row) => known.get(row[document]), ['yhxje', 'whxje'], 'hxje')
}

interface Settling {
  /** The field of a row that names its document, and the field of the document that it means */
  names: [inRow: string, inDocument: string]
  /** What is open of a document, and what that is called */
  open: [field: string, label: string]
  amount: (row: Row) => number
}

/** Refuses rows that name none of these documents, or take more of one than is open. All rows for one document count together. */
export function checkSettled(rows: Row[], documents: (Row & { xtdh: string })[], { names: [inRow, inDocument], open: [field, label], amount }: Settling) {
  const known = new Map(documents.map((document) => [String(document[inDocument]), document]))
  for (const ofOne of groupBy(rows, (row) => String(row[inRow]))) {
    const document = known.get(String(ofOne[0][inRow]))
    if (!document) throw new Refusal('所选单据已不能核销，请重新选择！')
    const taken = ofOne.reduce((sum, row) => sum + amount(row), 0)
    if (!covers(document[field], clean(taken))) throw new Refusal(`${document.xtdh}的核销金额超过${label}${document.holder ? `，${document.holder}已关联` : ''}！`)
  }
}
