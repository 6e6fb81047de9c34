import { billKinds, saveRight, type BillDirectory } from '../../src/shared/bill-kinds'
import type { Call } from './call'
import type { Bill } from '../company/bill-store'
import { forbidden, Refusal } from './reply'

/** Refuses whoever may not see the files that lie under an id, or may not change them, be it that one `goes`. */
type FileRule = (call: Call, id: number, changes: boolean, goes: boolean) => void

const rules = new Map<number, FileRule>()

/** Says whose the files of a kind (`billType`) are. Without that nobody sees, adds or removes any. */
export const declareFiles = (billType: number, rule: FileRule) => void rules.set(billType, rule)

export function checkFiles(call: Call, { billId, billType }: { billId: number, billType: number }, changes: boolean, goes = false) {
  const rule = rules.get(billType)
  if (!rule) throw forbidden()
  rule(call, billId, changes, goes)
}

/** The files of a bill, or of one of its rows, are for those who may read the bill. They change only while it can be saved. */
export function checkBillFiles({ session }: Call, bill: Bill | undefined, changes: boolean) {
  if (!bill) throw new Refusal('单据不存在或已被删除！')
  if (!session.mayRead(bill)) throw forbidden()
  if (!changes) return
  session.need(saveRight(billKinds[bill.kind]))
  if (['生效', '待审批'].includes(bill.header.lczt)) throw new Refusal(`${bill.header.lczt}状态的单据不能修改附件！`)
}

// Some kinds of bills share the number of their files; the ids of bills are unique.
for (const { billType } of Object.values(billKinds)) {
  if (!billType) continue
  const kinds = (Object.keys(billKinds) as BillDirectory[]).filter((kind) => billKinds[kind].billType === billType)
  declareFiles(billType, (call, id, changes) => checkBillFiles(call, kinds.map((kind) => call.company.bills.find(kind, id)).find(Boolean), changes))
}
