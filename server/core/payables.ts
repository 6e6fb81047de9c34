import { billKinds } from '../../src/core/bill-kinds'
import { clean, numberOf, rounded, sumOf } from '../../src/core/numbers'
import type { Call } from './backend'
import type { Bill, Row } from './bill-store'
import type { Company, Supplier } from './company'
import { draftOnce } from './drafts'
import { settledWord, usedBy, type Uses } from './receivables'
import { Refusal } from './reply'
import { groupBy } from './select'

/** 费用 of a stock-in, each with the firm that it is owed to */
export const fees = [
  { code: 'ysbm', name: 'ysgs', total: 'zyf' },
  { code: 'bybm', name: 'bygs', total: 'zzxf' },
  { code: 'qtbm', name: 'qtdw', total: 'qtzfy' },
] as const

const [receipts, returns] = [['entrybank', 'amountentrybank'], ['purchasereturn']] as const

/** What something costs: the goods of a bill (`zje`), or one of its fees by the field of its total */
interface Part {
  of: 'zje' | (typeof fees)[number]['total']
  amount: number
  /** What effective payments have paid of it, and what all saved ones name */
  settled: number
  linked: number
}

/** A document for which the company owes money to a firm; below 0 the firm owes it. */
export interface Payable extends Row {
  ybid: number
  /** 单据类型 */
  djlx: string
  xtdh: string
  kdrq: string
  /** Whom it is owed to */
  gysbm: string
  gysmc: string
  /** 单据金额, 已付金额 and 未关联金额 */
  je: number
  yfje: number
  wglje: number
  parts: Part[]
}

interface Debt extends Pick<Part, 'of' | 'amount'> { gysbm: string, gysmc: string }

/** The goods are owed to their supplier, each fee to the firm that did the work. */
function debtsOf({ kind, header }: Bill): Debt[] {
  const { gysbm, gysmc, zje } = header
  return [
    // Prices are finer than what can be paid.
    { gysbm, gysmc, of: 'zje' as const, amount: (kind === 'purchasereturn' ? -1 : 1) * rounded(numberOf(zje), 2) },
    ...fees.map(({ code, name, total }) => ({ gysbm: header[code], gysmc: header[name], of: total, amount: numberOf(header[total]) })),
  ].filter((debt) => debt.gysbm && debt.amount)
}

const keyOf = (gysbm: unknown, document: unknown) => `${gysbm}/${document}`

/** Payments name their firm in the header, offsets in each row. */
const uses: Uses[] = [{
  by: ['payment', 'writeoff'], block: 'writeoff', of: ({ gysbm, ydId }, { header }) => keyOf(gysbm ?? header.gysbm, ydId),
  amount: ({ bcfkje, cxje }) => numberOf(bcfkje) + numberOf(cxje),
}]

/** A firm that did several things for a document is paid for its goods first, then for each of the others. */
function partsOf(debts: Debt[], { settled, linked }: { settled: number, linked: number }): Part[] {
  const left = { settled, linked }
  return debts.map(({ of, amount }, index) => {
    const take = (field: keyof typeof left) => {
      const taken = index === debts.length - 1 ? left[field] : Math.min(amount, left[field])
      left[field] = clean(left[field] - taken)
      return taken
    }
    return { of, amount, settled: take('settled'), linked: take('linked') }
  })
}

const openingOf = ({ providerId, gysbm, gysmc, qcyfk, yerq }: Supplier) =>
  ({ id: providerId, djlx: '期初应付', header: { xtdh: `QC${gysbm}`, kdrq: yerq ?? '' }, debts: [{ gysbm, gysmc, of: 'zje' as const, amount: numberOf(qcyfk) }] })

/** 应付: opening balances, stock-ins with their fees and purchase returns (below 0), once for each firm, with what is paid and what is still open */
export function payables(company: Company, except?: Bill): Payable[] {
  const used = usedBy(company, uses, except)
  const documents = [
    ...company.suppliers.filter(({ qcyfk }) => numberOf(qcyfk)).map(openingOf),
    ...company.bills.effective(...receipts, ...returns).map((bill) => ({ ...bill, djlx: billKinds[bill.kind].name, debts: debtsOf(bill) })),
  ]
  return documents.flatMap(({ id, header, djlx, debts }) => groupBy(debts, ({ gysbm }) => gysbm).map((ofFirm): Payable => {
    const { gysbm, gysmc } = ofFirm[0]!
    const { settled, linked } = used.get(keyOf(gysbm, id)) ?? { settled: 0, linked: 0 }
    const je = sumOf(ofFirm, ({ amount }) => amount)
    const { xtdh, zbdh, kdrq, bz } = header as Row
    return {
      ybid: id, djlx, xtdh, zbdh, kdrq, zy: bz, gysbm, gysmc, je, yfje: rounded(settled, 2), jsje: je, jsyfje: rounded(settled, 2),
      glje: rounded(linked, 2), wglje: rounded(je - linked, 2), parts: partsOf(ofFirm, { settled, linked }),
    }
  })).toSorted((a, b) => b.kdrq.localeCompare(a.kdrq))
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

/** A payment to the supplier of a bill, of what is still open of its goods */
function paymentFor({ id, header: { gysbm, gysmc, jsr, jsrId } }: Bill, company: Company): Pick<Bill, 'header' | 'blocks'> {
  const { payable, goods } = goodsOwed(company).get(id) ?? {}
  const bcfkje = goods ? clean(goods.amount - goods.linked) : 0
  if (!payable || !bcfkje) throw new Refusal('单据没有未付金额，不能生成付款单！')
  const { xtdh: ywdh, djlx, kdrq, je: djje, yfje: yfkje } = payable
  return {
    header: { gysbm, gysmc, jsr, jsrId, fkje: 0, jszh: '', zy: '' },
    blocks: {
      settlement: [], prepaid: [],
      writeoff: [{ rowno: 1, writeoffId: company.newId(), ydId: id, ywdh, djlx, kdrq, djje, yfkje, wfkje: rounded(djje - yfkje, 2), bcfkje, cxje: 0, sm: '' }],
    },
  }
}

/** Makes that payment, or finds the draft of it. */
export function payment(bill: Bill, call: Call): { paymentId: number } {
  const holds = ({ blocks }: Bill) => blocks.writeoff!.some(({ ydId }) => Number(ydId) === bill.id)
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

/** All that moved the accounts of suppliers and other firms, the oldest first. What was open before the company began to use the system has no day. */
export function payableLedger({ bills, suppliers }: Company): PayableEntry[] {
  const offsets = (bill: Bill) => bill.blocks.writeoff ?? []
  return [
    ...suppliers.map(({ gysbm, gysmc, qcyfk, qcyf }) => ({ gysbm, gysmc, day: '', djlx: '期初余额', xtdh: '', owed: numberOf(qcyfk), paid: numberOf(qcyf) })),
    ...[
      ...bills.effective(...receipts, ...returns).flatMap((bill) => groupBy(debtsOf(bill), ({ gysbm }) => gysbm)
        .map((debts) => entryOf(bill, debts[0]!, { owed: sumOf(debts, ({ amount }) => amount) }))),
      ...bills.effective('payment').map((bill) => entryOf(bill, bill.header, { paid: clean(numberOf(bill.header.fkje) + sumOf(offsets(bill), ({ cxje }) => cxje)) })),
      ...bills.effective('prepayment').map((bill) => entryOf(bill, bill.header, { paid: numberOf(bill.header.yfje) })),
      ...bills.effective('writeoff').flatMap((bill) => offsets(bill).map((row) => entryOf(bill, row, { paid: numberOf(row.cxje) }))),
    ].toSorted((a, b) => a.day.localeCompare(b.day)),
  ]
}

/** What the company owes by these entries */
export const owedBy = (entries: PayableEntry[]) => sumOf(entries, ({ owed, paid }) => owed - paid)
