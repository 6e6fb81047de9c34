import type { BillKind } from '@/shared/bill-kinds'
import type { Seen } from '@/core/request'

/** What the blocks of an editor need to know of their bill. */
export interface BillHost {
  kind: BillKind
  id: string | number
  /** The version that the user has seen */
  seen?: Seen
  busy: boolean
  /** Something was made of the bill: what it says of its progress may be old. */
  isOutdated?: boolean
  /** Says that the bill must be saved first; false when it is. */
  mustSave(hint?: string): boolean
  act<T>(action: () => Promise<T>): Promise<T | undefined>
  /** Whether nobody has changed the bill since the user read it, as far as the app can tell; says so otherwise. */
  isLatest?(): Promise<boolean>
  /** Reads the bill again from the server. */
  initialize(id: string | number): Promise<unknown>
}
