import { clean, rounded } from '../../src/core/numbers'
import { isEffective, type Bill, type Row } from './bill-store'
import type { Company } from './company'
import { customerOf } from './customers'
import { Refusal } from './reply'
import { groupBy } from './select'

/** A document of a customer that money can still be set against. */
export interface OpenDocument extends Row {
  /** 单据类型 */
  djlx: string
  xtdh: string
  kdrq: string
  khbm: string
  shdz: string
}

interface Used { linked: number, settled: number }

/** What receipts and write-offs have set against each document: by any saved one, and by the effective ones. */
function usedBy(company: Company, block: 'writeoff' | 'prepaid', key: string, amount: (row: Row) => number, except?: Bill): Map<unknown, Used> {
  const used = new Map<unknown, Used>()
  for (const receipt of company.bills.of('receivables', 'charge')) {
    if (receipt === except) continue
    for (const row of receipt.blocks[block] ?? []) {
      const sum = used.get(row[key]) ?? { linked: 0, settled: 0 }
      sum.linked += amount(row)
      if (isEffective(receipt)) sum.settled += amount(row)
      used.set(row[key], sum)
    }
  }
  return used
}

const none: Used = { linked: 0, settled: 0 }

function openings(company: Company, djlx: string) {
  return company.openings.filter((opening) => opening.djlx === djlx).map(({ id, khbm, kdrq, amount }) => ({
    id, amount, djlx, header: { ...customerOf(company.customers.find((customer) => customer.khbm === khbm)!), xtdh: `QC${id}`, kdrq },
  }))
}

const effective = (company: Company, kind: Bill['kind'], djlx: string, amount: (header: Row) => number) =>
  company.bills.effective(kind).map(({ id, header }) => ({ id, header, djlx, amount: amount(header) })).filter((document) => document.amount)

const newestFirst = (a: Row, b: Row) => b.kdrq.localeCompare(a.kdrq)

/** 应收: opening balances, deliveries and returns (below 0), each with what is received and what is still open. */
export function receivables(company: Company, except?: Bill): OpenDocument[] {
  const used = usedBy(company, 'writeoff', 'ydId', (row) => Number(row.bcskje || 0) + Number(row.cxje || 0), except)
  return [
    ...openings(company, '期初应收'),
    ...effective(company, 'delivery', '出库单', ({ zje }) => zje),
    ...effective(company, 'returndetail', '销售退货单', ({ zje }) => -zje),
  ].map(({ id, header, djlx, amount }) => {
    const { linked, settled } = used.get(id) ?? none
    return {
      ...header, ybid: id, receivableId: id, djlx, jsje: amount, jsysje: rounded(settled, 2), glje: rounded(linked, 2), wglje: rounded(amount - linked, 2),
    } as unknown as OpenDocument
  }).toSorted(newestFirst)
}

/** 预收: opening advances, advance receipts and the deposits of orders, each with what is used of it. */
export function advances(company: Company, except?: Bill): OpenDocument[] {
  const used = usedBy(company, 'prepaid', 'ysdh', (row) => Number(row.bchxje), except)
  return [
    ...openings(company, '期初预收'),
    ...effective(company, 'advancereceived', '预收款单', ({ ysje }) => Number(ysje)),
    ...effective(company, 'dinhuo', '订货单预收', ({ ysje }) => Number(ysje)),
    ...effective(company, 'costdinhuo', '订货单预收', ({ ysje }) => Number(ysje)),
  ].map(({ id, header, djlx, amount }) => {
    const { linked, settled } = used.get((header as Row).xtdh) ?? none
    return { ...header, ybid: id, djlx, ysje: amount, hxje: rounded(settled, 2), hxwglje: rounded(amount - linked, 2) } as unknown as OpenDocument
  }).toSorted(newestFirst)
}

/** Whether there is this much to take: an amount below 0 is taken of what is below 0. */
export const covers = (open: number, amount: number) => Math.abs(amount) <= Math.abs(open) && amount * open >= 0

interface Settling {
  /** The field of a row that names its document, and the field of the document that it means */
  names: [inRow: string, inDocument: string]
  /** What is open of a document, and what that is called */
  open: [field: string, label: string]
  amount: (row: Row) => number
}

/** Refuses rows that name none of these documents, or take more of one than is open. All rows for one document count together. */
export function checkSettled(rows: Row[], documents: OpenDocument[], { names: [inRow, inDocument], open: [field, label], amount }: Settling) {
  const known = new Map(documents.map((document) => [String(document[inDocument]), document]))
  for (const ofOne of groupBy(rows, (row) => String(row[inRow]))) {
    const document = known.get(String(ofOne[0]![inRow]))
    if (!document) throw new Refusal('所选单据已不能核销，请重新选择！')
    const taken = ofOne.reduce((sum, row) => sum + amount(row), 0)
    if (!covers(document[field], clean(taken))) throw new Refusal(`${document.xtdh}的核销金额超过${label}！`)
  }
}
