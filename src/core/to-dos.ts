import { billKinds, billRight } from '@/shared/bill-kinds'
import { officeKinds } from '@/shared/office-kinds'
import { jurisdiction } from './session'

interface ToDoKind {
  name: string
  /** The page that opens it by its id */
  url: string
}

const entry = ({ name, editor }: { name: string, editor: string }): ToDoKind => ({ name, url: editor })

/** What each kind of to-do is, by its number; of twins the first one. Plans and logs go to people who read them. */
const backlogtype = new Map<number, ToDoKind>([[21, entry(officeKinds.plan)], [22, entry(officeKinds.journal)]])
for (const kind of Object.values(billKinds)) if (kind.bType && !backlogtype.has(kind.bType)) backlogtype.set(kind.bType, entry(kind))

const { dinhuo, delivery, returndetail, costdinhuo, amountdelivery, amountreturndetail } = billKinds
const reads = (kind: typeof dinhuo) => jurisdiction(billRight(kind, 'read'))

/** Some users see bills of a kind in another editor. */
const others: Record<number, () => ToDoKind | undefined> = {
  [returndetail.bType!]: () => reads(returndetail) ? undefined : entry(amountreturndetail),
  [delivery.bType!]: () => reads(delivery) ? undefined : entry(amountdelivery),
  [dinhuo.bType!]: () => reads(costdinhuo) ? entry(costdinhuo) : undefined,
}

/** What a to-do is for this user, and what opens it */
export const toDoKind = (bType: number): ToDoKind | undefined => others[bType]?.() ?? backlogtype.get(bType)
