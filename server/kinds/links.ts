import { billKinds, type BillDirectory } from '../../src/shared/bill-kinds'
import type { Call } from '../calls/call'
import type { Bill, Row } from '../company/bill-store'
import { Refusal } from '../calls/reply'

/** The fields by which bills name the one that they were made from: its id, its number, or the id of one of its lines or settlements */
export type Links = Partial<Record<BillDirectory, string[]>>

const rowsOf = ({ header, blocks }: Bill): Row[] => [header, ...Object.values(blocks).flat()]

/** A saved bill that was made from this one */
export function userOf({ company }: Pick<Call, 'company'>, bill: Bill, links: Links): Bill | undefined {
  const names = new Set([bill.id, bill.header.xtdh, ...Object.values(bill.blocks).flat().flatMap((line) => [line.mxid, line.detailId, line.detailsId, line.settDetid])].filter(Boolean).map(String))
  return (Object.keys(links) as BillDirectory[]).flatMap((kind) => company.bills.of(kind).filter((other) => other !== bill
    && rowsOf(other).some((row) => links[kind]!.some((field) => names.has(String(row[field] ?? ''))))))[0]
}

/** Bills that take over amounts of others, in part or as a whole */
export const takers: Links = { expend: ['ydid'], income: ['ydid'], prepaid: ['ydid'] }

/** Refuses to take a bill back, or to delete it, while another saved one is made from it. */
export function mustBeFree(call: Pick<Call, 'company'>, bill: Bill, links: Links, action = '回退') {
  const user = userOf(call, bill, links)
  if (user) throw new Refusal(`${billKinds[bill.kind].name}已被${billKinds[user.kind].name}${user.header.xtdh}使用，不能${action}！`)
}
