import { billKinds } from '../../src/shared/bill-kinds'
import type { OpenPayable } from '../../src/shared/endpoints/payments'
import { clean, numberOf, rounded, sumOf } from '../../src/shared/numbers'
import type { Call } from '../calls/call'
import { linesOf, type Bill, type BillStore, type Content, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import type { Supplier } from '../company/records'
import { draftOnce } from '../kinds/drafts'
import { settledWord, usedBy, type Used } from './receivables'
import { Refusal } from '../calls/reply'
import { groupBy, newestFirst } from '../calls/select'
import { takenOver } from './sources'

/** 费用 of a stock-in: the firm that each is owed to and what that is called, its total, and what an expense calls it that pays it (`fylb`) */
export const fees = [
  { code: 'ysbm', name: 'ysgs', label: '运输公司', total: 'zyf', fylb: '长途运费' },
  { code: 'bybm', name: 'bygs', label: '搬运公司', total: 'zzxf', fylb: '长途装卸费' },
  { code: 'qtbm', name: 'qtdw', label: '其他单位', total: 'qtzfy', fylb: '长途其他费用' },
] as const

const [receipts, returns] = [['entrybank', 'amountentrybank'], ['purchasereturn']] as const

/** What something costs: the goods of a bill (`zje`), or one of its fees by the field of its total */
interface Part {
  of: 'zje' | (typeof fees)[number]['total']
  fylb?: string
  amount: number
  /** What effective bills have paid of it, and what all saved ones hold */
  settled: number
  linked: number
  holder?: string
}

/** A document for which the company owes money to a firm; below 0 the firm owes it. */
export interface Payable extends Row, OpenPayable {
  parts: Part[]
}

interface Debt extends Pick<Part, 'of' | 'fylb' | 'amount'> { gysbm: string, gysmc: string }

/** The goods are owed to their supplier, each fee to the firm that did the work. */
function debtsOf({ kind, header }: Bill): Debt[] {
  const { gysbm, gysmc, zje } = header
  return [
    // Prices are finer than what can be paid.
    { gysbm, gysmc, of: 'zje' as const, amount: (kind === 'purchasereturn' ? -1 : 1) * rounded(numberOf(zje), 2) },
    ...fees.map(({ code, name, total, fylb }) => ({ gysbm: header[code], gysmc: header[name], of: total, fylb, amount: numberOf(header[total]) })),
  ].filter((debt) => debt.gysbm && debt.amount)
}

const keyOf = (gysbm: unknown, document: unknown) => `${gysbm}/${document}`

/** How much of its document a row of a payment or an offset settles */
export const settledByRow = ({ bcfkje, cxje }: Row) => numberOf(bcfkje) + numberOf(cxje)

/** Payments name their firm in the header, offsets in each row. */
const paid = (company: Company, except?: Bill) => usedBy(company, [{
  by: ['payment', 'writeoff'], block: 'writeoff', of: ({ gysbm, ydId }, { header }) => keyOf(gysbm ?? header.gysbm, ydId), amount: settledByRow,
}], except)

/**
 * An expense says which fee it pays. A payment doesn't: a firm that did several things for a document is paid for its goods
 * first, then for each of the others.
 */
function partsOf(debts: Debt[], paid: Used, expensed: (debt: Debt) => Used): Part[] {
  const left = { ...paid }
  return debts.map((debt, index) => {
    const own = expensed(debt)
    const take = (field: 'linked' | 'settled') => {
      const taken = index === debts.length - 1 ? left[field] : Math.min(clean(debt.amount - own[field]), left[field])
      left[field] = clean(left[field] - taken)
      return clean(own[field] + taken)
    }
    return { of: debt.of, fylb: debt.fylb, amount: debt.amount, settled: take('settled'), linked: take('linked'), holder: own.holder ?? paid.holder }
  })
}

const openingOf = ({ providerId, gysbm, gysmc, qcyfk, yerq }: Supplier) =>
  ({ id: providerId, djlx: '期初应付', header: { xtdh: `QC${gysbm}`, kdrq: yerq ?? '' }, debts: [{ gysbm, gysmc, of: 'zje' as const, amount: numberOf(qcyfk) }] })

/** 应付: opening balances, stock-ins with their fees and purchase returns (below 0), once for each firm, with what is paid and what is still open */
export function payables(company: Company, except?: Bill): Payable[] {
  const [paidOf, expensedOf] = [paid(company, except), takenOver(company, except)]
  const documents = [
    ...company.suppliers.filter(({ qcyfk }) => numberOf(qcyfk)).map(openingOf),
    ...company.bills.effective(...receipts, ...returns).map((bill) => ({ ...bill, djlx: billKinds[bill.kind].name, debts: debtsOf(bill) })),
  ]
  return documents.flatMap(({ id, header, djlx, debts }) => groupBy(debts, ({ gysbm }) => gysbm).map((ofFirm): Payable => {
    const { gysbm, gysmc } = ofFirm[0]
    const parts = partsOf(ofFirm, paidOf.get(keyOf(gysbm, id)) ?? { settled: 0, linked: 0 }, ({ fylb }) => expensedOf(fylb, id))
    const sum = (field: 'amount' | 'linked' | 'settled') => rounded(sumOf(parts, (part) => part[field]), 2)
    const [je, yfje, glje] = [sum('amount'), sum('settled'), sum('linked')]
    const { xtdh, zbdh, kdrq, bz } = header as Row
    return { ybid: id, djlx, xtdh, zbdh, kdrq, zy: bz, gysbm, gysmc, je, yfje, jsje: je, jsyfje: yfje, glje, wglje: rounded(je - glje, 2), holder: parts.find(({ holder }) => holder)?.holder, parts }
  })).toSorted(newestFirst)
}

/** What is owed for the goods of each stock-in and return, by the ids of these; their fees are owed to others. */
const goodsOwed = (company: Company) => new Map(payables(company).flatMap((payable) =>
  payable.parts.filter(({ of }) => of === 'zje').map((goods) => [payable.ybid, { payable, goods }] as const)))

/** 付款状态 or 退款状态 of bills, in the words of their kind: nothing, a part, or all of what is owed for their goods */
export function paymentStates(company: Company, words: readonly string[]): (bill: Bill) => string {
  const owed = goodsOwed(company)
  return ({ id }) => {
    const { amount, settled } = owed.get(id)?.goods ?? { amount: 0, settled: 0 }
    return settledWord(amount, settled, words)
  }
}

/** A row of a payment that pays so much of a document, and writes the offset off */
export const payingRow = ({ newId }: Company, { ybid: ydId, xtdh: ywdh, djlx, kdrq, je: djje, yfje: yfkje }: Payable, bcfkje: number, cxje = 0): Row =>
  ({ rowno: 1, writeoffId: newId(), ydId, ywdh, djlx, kdrq, djje, yfkje, wfkje: rounded(djje - yfkje, 2), bcfkje, cxje, sm: '' })

/** A payment to the supplier of a bill, of what is still open of its goods */
function paymentFor({ id, header: { gysbm, gysmc, jsr, jsrId } }: Bill, company: Company): Content {
  const { payable, goods } = goodsOwed(company).get(id) ?? {}
  const open = goods ? clean(goods.amount - goods.linked) : 0
  if (!payable || !open) throw new Refusal('单据没有未付金额，不能生成付款单！')
  return {
    header: { gysbm, gysmc, jsr, jsrId, fkje: 0, jszh: '', zy: '' },
    blocks: { settlement: [], prepaid: [], writeoff: [payingRow(company, payable, open)] },
  }
}

/** Makes that payment, or finds the draft of it. */
export function payment(bill: Bill, call: Call): { paymentId: number } {
  const holds = ({ blocks }: Bill) => blocks.writeoff.some(({ ydId }) => Number(ydId) === bill.id)
  return { paymentId: draftOnce(call, bill, 'payment', () => paymentFor(bill, call.company), holds).id }
}

/** Something that moved the account of a firm */
export interface PayableEntry {
  gysbm: string
  gysmc: string
  day: string
  /** 单据类型 */
  djlx: string
  xtdh: string
  /** What the company came to owe by it; below 0 for goods that went back */
  owed: number
  /** What it paid, in advance or later, or offset */
  paid: number
  /** 经手人, by the id */
  handler?: unknown
}

const entryOf = ({ kind, header }: Bill, { gysbm, gysmc }: Row, amounts: Partial<PayableEntry>): PayableEntry =>
  ({ gysbm, gysmc, day: header.kdrq, djlx: billKinds[kind].name, xtdh: header.xtdh, handler: header.jsrId, owed: 0, paid: 0, ...amounts })

/** What an expense pays of the fees of stock-ins, to the firms that these are owed to */
const feesPaid = (expense: Bill, bills: BillStore): PayableEntry[] => linesOf(expense).flatMap(({ fylb, ydid, je }) => {
  const fee = fees.find((one) => one.fylb === fylb)
  const header = fee && bills.findEither('entrybank', ydid)?.header
  return header ? [entryOf(expense, { gysbm: header[fee.code], gysmc: header[fee.name] }, { paid: numberOf(je) })] : []
})

/** All that moved the accounts of suppliers and other firms, the oldest first. What was open before the company began to use the system has no day. */
export function payableLedger({ bills, suppliers }: Company): PayableEntry[] {
  const offsets = (bill: Bill) => bill.blocks.writeoff ?? []
  return [
    ...suppliers.map(({ gysbm, gysmc, qcyfk, qcyf }) => ({ gysbm, gysmc, day: '', djlx: '期初余额', xtdh: '', owed: numberOf(qcyfk), paid: numberOf(qcyf) })),
    ...[
      ...bills.effective(...receipts, ...returns).flatMap((bill) => groupBy(debtsOf(bill), ({ gysbm }) => gysbm)
        .map((debts) => entryOf(bill, debts[0], { owed: sumOf(debts, ({ amount }) => amount) }))),
      ...bills.effective('payment').map((bill) => entryOf(bill, bill.header, { paid: clean(numberOf(bill.header.fkje) + sumOf(offsets(bill), ({ cxje }) => cxje)) })),
      ...bills.effective('prepayment').map((bill) => entryOf(bill, bill.header, { paid: numberOf(bill.header.yfje) })),
      ...bills.effective('expend').flatMap((bill) => feesPaid(bill, bills)),
      ...bills.effective('writeoff').flatMap((bill) => offsets(bill).map((row) => entryOf(bill, row, { paid: numberOf(row.cxje) }))),
    ].toSorted((a, b) => a.day.localeCompare(b.day)),
  ]
}

/** What the company owes by these entries */
export const owedBy = (entries: PayableEntry[]) => sumOf(entries, ({ owed, paid }) => owed - paid)
