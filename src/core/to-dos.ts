import { billKinds, billRight } from '@/shared/bill-kinds'
import { officeKinds } from '@/shared/office-kinds'
import { jurisdiction } from './session'

interface ToDoKind {
  name: string
  /** The page that opens it by its id */
  url: string
}

const entry = ({ name, editor }: { name: string, editor: string }): ToDoKind => ({ name, url: editor })

/** Plans and logs go to people who read them. */
const office: Record<number, ToDoKind | undefined> = { 21: entry(officeKinds.plan), 22: entry(officeKinds.journal) }

/** What a to-do is for this user, and what opens it: twins share a number, and who may not read the first of them gets the other. */
export function toDoKind(bType: number): ToDoKind | undefined {
  const kinds = Object.values(billKinds).filter((kind) => kind.bType === bType)
  // A cost order says more than a plain one, to the few who may read it.
  if (kinds[1] === billKinds.costdinhuo) kinds.reverse()
  const [first, twin] = kinds
  const kind = twin && !jurisdiction(billRight(first, 'read')) ? twin : first
  return kind ? entry(kind) : office[bType]
}
