import { billKinds, isOfKind, saveRight, type BillDirectory } from '../../src/shared/bill-kinds'
import type { PerformanceRow } from '../../src/shared/endpoints/receivables'
import { clean, inShares, numberOf } from '../../src/shared/numbers'
import { orders } from '../../src/shared/sales'
import { selfChecked } from '../calls/access'
import type { Call, Module } from '../calls/call'
import type { Bill, Row } from '../company/bill-store'
import { covers } from '../money/receivables'
import { forbidden, Refusal } from '../calls/reply'
import { mustHaveSeen, stamp } from '../calls/seen'
import { pick } from '../calls/select'

/** Bills whose money counts as what people have sold */
const kinds: BillDirectory[] = ['receivables', 'advancereceived', ...orders]

/** The shares on which the people behind a bill have agreed, and the equal ones that they began with */
const agreed = new WeakMap<Bill, { equal: string, rows: PerformanceRow[] }>()

const moneyOf = ({ header }: Bill) => numberOf(header.skje ?? header.ysje)

function equalShares(bill: Bill): PerformanceRow[] {
  const { ywy = '', ywygh = '', dgy = '', dgygh = '' } = bill.header
  const people = [[ywy, ywygh], [dgy, dgygh]].flatMap(([names, numbers]) =>
    String(names).split(',').filter(Boolean).map((xm, index) => ({ xm, gh: String(numbers).split(',')[index] ?? '' })))
  const equal = people.map(() => 1)
  const [rates, amounts] = [inShares(100, equal), inShares(moneyOf(bill), equal)]
  return people.map((person, index) => ({
    performanceId: `${bill.id}/${index}`, orderId: bill.id, ...person,
    bl: rates[index], yjje: amounts[index],
  }))
}

/** Everyone has an equal share until someone says otherwise, and again once the money or the people are others. */
function sharesOf(bill: Bill) {
  const rows = equalShares(bill)
  const equal = JSON.stringify(rows)
  const known = agreed.get(bill)
  return known?.equal === equal ? known : { equal, rows: rows.map((row) => ({ ...row, xgsj: bill.header.xgsj })) }
}

/** A bill of one of these kinds, for those who may read it */
function readable({ company, session }: Call, directories: BillDirectory[], id: unknown): Bill | undefined {
  const bill = directories.map((directory) => company.bills.find(directory, id)).find(Boolean)
  if (bill && !session.mayRead(bill)) throw forbidden()
  return bill
}

/** Whether these are parts of no more than a whole */
const arePartsOf = (whole: number, parts: number[]) =>
  [...parts, clean(parts.reduce((sum, part) => sum + part, 0))].every((amount) => covers(whole, amount))

function save(call: Call) {
  const sent: Row[] = call.body.slaves?.dets ?? []
  const bill = readable(call, kinds, sent[0]?.orderId)
  if (!bill) throw new Refusal('业绩记录不存在！')
  call.session.need(saveRight(billKinds[bill.kind]))
  const { equal, rows } = sharesOf(bill)
  for (const row of rows) mustHaveSeen(call, row.performanceId, row)
  const next = rows.map((row) => ({ ...row, ...pick(sent.find(({ performanceId }) => performanceId === row.performanceId) ?? row, ['bl', 'yjje']) }))
  const isShared = arePartsOf(100, next.map(({ bl }) => Number(bl))) && arePartsOf(moneyOf(bill), next.map(({ yjje }) => Number(yjje)))
  if (!isShared) throw new Refusal('业绩分配不能超过本单金额！')
  for (const row of next) stamp(row, call)
  agreed.set(bill, { equal, rows: next })
}

export default {
  list_performance_id: selfChecked((call) => {
    const bill = readable(call, kinds.filter((kind) => isOfKind(call.body.djlx, kind)), call.body.orderId)
    if (!bill) throw new Refusal('单据不存在或已被删除！')
    return { rows: sharesOf(bill).rows }
  }),
  performance_save: selfChecked(save),
} satisfies Module
