import type { SourceWork } from '../../src/shared/endpoints/source-lines'
import type { Taking } from '../../src/shared/takes'
import { linesOf, type Bill, type Row } from '../company/bill-store'
import type { Company } from '../company/company'

/** Hangs each entry of 加工明细 on its line. One for a new line says in which row of the same save that stands. */
export const hungOnLines = ({ detail = [], machining = [] }: Bill['blocks']): Row[] => machining.flatMap(({ detailRowno, ...entry }) => {
  const line = detail.findLast(({ mxid, rowno }) => entry.detailId ? mxid === Number(entry.detailId) : Number(rowno) === Number(detailRowno))
  return line ? [{ ...entry, detailId: line.mxid }] : []
})

/** 加工明细 of orders that no bill has taken over yet: the work is done once, however many bills bring the goods. */
export function openWork({ bills }: Company, { by, link }: Taking): (order: Bill) => SourceWork[] {
  const taken = new Set(bills.of(...by).flatMap((bill) => {
    const worked = new Set((bill.blocks.machining ?? []).map(({ detailId }) => Number(detailId)))
    return linesOf(bill).filter(({ mxid }) => worked.has(mxid)).map((line) => Number(line[link]))
  }))
  return ({ blocks: { machining = [] } }) => (machining as SourceWork[]).filter(({ detailId }) => !taken.has(Number(detailId)))
}
