import { billKinds, type BillDirectory } from '../../src/shared/bill-kinds'
import type { Call } from '../calls/call'
import { isEffective, linesOf, type Bill, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { Refusal } from '../calls/reply'

/** The kinds of bills that take others on as a whole: each of those is on one of them, or on none. Their rows lie in `detail`. */
type HoldingKind = 'dispatch' | 'finish'

/** The saved bill of a kind that has taken each bill on, by the id of the latter */
export const holdersOf = ({ bills }: Company, kind: HoldingKind): Map<number, Bill> =>
  new Map(bills.of(kind).flatMap((holder) => linesOf(holder).map(({ ydid }) => [Number(ydid), holder])))

/** Effective bills that can be taken on. A holder that is being changed may take its own again. */
export function freeBills({ company, session }: Call, kind: HoldingKind, among: readonly BillDirectory[], holderId?: unknown): Bill[] {
  const [holders, own] = [holdersOf(company, kind), company.bills.find(kind, holderId)]
  return company.bills.effective(...among).filter((bill) => session.owns(bill) && (holders.get(bill.id) ?? own) === own)
}

/** The bills that rows take on. Refuses those that are held elsewhere or don't stand: two people may have chosen the same ones. */
export function takenOn(company: Company, kind: HoldingKind, rows: Row[], among: readonly BillDirectory[], number: string, known?: Bill): Bill[] {
  const holders = holdersOf(company, kind)
  const taken = new Set<Bill>()
  for (const row of rows) {
    const refuse = (why: string) => new Refusal(`单据${row[number]}${why}，请移除后再保存！`)
    const bill = among.map((one) => company.bills.find(one, row.ydid)).find(Boolean)
    if (!bill || !isEffective(bill)) throw refuse('已回退或删除')
    const holder = holders.get(bill.id)
    if (holder && holder !== known) throw refuse(`已在${billKinds[kind].name}${holder.header.xtdh}中`)
    if (taken.has(bill)) throw refuse('重复')
    taken.add(bill)
  }
  return [...taken]
}
