import { billKinds, draftOf, type BillDirectory } from '../../src/shared/bill-kinds'
import { getNowDay } from '../../src/shared/dates'
import type { BillKinds } from '../../src/shared/kinds'
import type { Call } from '../calls/call'
import { isEffective, type Bill, type Content } from '../company/bill-store'
import { forbidden, Refusal } from '../calls/reply'
import { billOf } from './bill-module'

/** The id of a bill that was made, as its kind calls it */
export const madeOf = <Kind extends BillDirectory>(kind: Kind, id: number) => ({ [billKinds[kind].id]: id }) as Record<BillKinds[Kind]['id'], number>

/** The effective bill of which something is to be made, for those who may read it. `name` is what refusals call it. */
export function sourceOf(call: Call, kind: BillDirectory, id: unknown, name = '单据'): Bill {
  const bill = billOf(call, kind, id)
  if (!call.session.mayRead(bill)) throw forbidden()
  if (!isEffective(bill)) throw new Refusal(`只有生效状态的${name}才能生成后续单据！`)
  return bill
}

/** Makes a draft of another kind out of a bill. While that is one, and still `holds`, asking again gives the same. */
export function draftOnce(
  { company, session }: Call, source: Bill, kind: BillDirectory, make: () => Content, holds: (draft: Bill) => boolean = () => true,
): Bill {
  const known = company.bills.find(kind, source.made?.[kind])
  if (known && known.header.lczt === draftOf(billKinds[kind]) && holds(known)) return known
  const { header, blocks } = make()
  const { realname: cjr, userId: cjrId } = session.user
  const draft = company.bills.add(kind, { kdrq: getNowDay(), cjr, cjrId, ...header }, blocks)
  source.made = { ...source.made, [kind]: draft.id }
  return draft
}
