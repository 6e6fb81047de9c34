/*
 * Shows and changes how the money of a bill is shared among people. Both endpoints get the bill
 * through `readable`, which refuses those who may not read it. Saving also needs the right to save
 * that kind of bill, and it hands over the new shares only after every check has passed.
 */
import { billKinds, isOfKind, saveRight, type BillDirectory } from '../../src/shared/bill-kinds'
import { clean } from '../../src/shared/numbers'
import { orders } from '../../src/shared/sales'
import { selfChecked } from '../calls/access'
import type { Call, Module } from '../calls/call'
import type { Bill, Row } from '../company/bill-store'
import { agreeOn, moneyOf, sharesOf } from '../money/performance'
import { covers } from '../money/receivables'
import { forbidden, Refusal } from '../calls/reply'
import { mustHaveSeen, stamp } from '../calls/seen'
import { groupBy, pick } from '../calls/select'

/** Bills whose money counts as what people have sold */
const kinds: BillDirectory[] = ['receivables', 'advancereceived', ...orders]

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
  // The first row that was sent decides which bill is meant.
  const bill = readable(call, kinds, sent[0]?.orderId)
  if (!bill) throw new Refusal('业绩记录不存在！')
  call.session.need(saveRight(billKinds[bill.kind]))
  const rows = sharesOf(bill)
  for (const row of rows) mustHaveSeen(call, row.performanceId, row)
  // Starts from the stored shares: a share that wasn't sent keeps its values, sent rows with an
  // unknown id are ignored, and only `bl` and `yjje` can change.
  const next = rows.map((row) => ({ ...row, ...pick(sent.find(({ performanceId }) => performanceId === row.performanceId) ?? row, ['bl', 'yjje']) }))
  // Each `lx` is a whole of its own. Shares of 60 and 50 fail by their sum of 110; 150 and -50 add
  // up to 100 but fail because single parts are tested too.
  const isShared = groupBy(next, ({ lx }) => lx).every((own) => arePartsOf(100, own.map(({ bl }) => Number(bl))) && arePartsOf(moneyOf(bill), own.map(({ yjje }) => Number(yjje))))
  if (!isShared) throw new Refusal('业绩分配不能超过本单金额！')
  for (const row of next) stamp(row, call)
  agreeOn(bill, next)
}

export default {
  list_performance_id: selfChecked((call) => {
    const bill = readable(call, kinds.filter((kind) => isOfKind(call.body.djlx, kind)), call.body.orderId)
    if (!bill) throw new Refusal('单据不存在或已被删除！')
    return { rows: sharesOf(bill) }
  }),
  performance_save: selfChecked(save),
} satisfies Module
