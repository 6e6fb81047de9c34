import { billKinds, draftOf, type BillDirectory } from '../../src/shared/bill-kinds'
import { getNowDay } from '../../src/shared/dates'
import type { BillKinds } from '../../src/shared/kinds'
import type { Call } from '../calls/call'
import type { Bill } from '../company/bill-store'

/** The id of a bill that was made, as its kind calls it */
export const madeOf = <Kind extends BillDirectory>(kind: Kind, id: number) => ({ [billKinds[kind].id]: id }) as Record<BillKinds[Kind]['id'], number>

/** Makes a draft of another kind out of a bill. While that is one, and still `holds`, asking again gives the same. */
export function draftOnce(
  { company, session }: Call, source: Bill, kind: BillDirectory, make: () => Pick<Bill, 'header' | 'blocks'>, holds: (draft: Bill) => boolean = () => true,
): Bill {
  const known = company.bills.find(kind, source.made?.[kind])
  if (known && known.header.lczt === draftOf(billKinds[kind]) && holds(known)) return known
  const { header, blocks } = make()
  const { realname: cjr, userId: cjrId } = session.user
  const draft = company.bills.add(kind, { kdrq: getNowDay(), cjr, cjrId, ...header }, blocks)
  source.made = { ...source.made, [kind]: draft.id }
  return draft
}
