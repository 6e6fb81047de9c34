import type { BillKind } from '@/shared/bill-kinds'

/** What the blocks of an editor need to know of their bill. */
export interface BillHost {
  kind: BillKind
  id: string | number
  busy: boolean
  /** Something was made of the bill: what it says of its progress may be old. */
  isOutdated?: boolean
  /** Says that the bill must be saved first; false when it is. */
  mustSave(hint?: string): boolean
  act<T>(action: () => Promise<T>): Promise<T | undefined>
  /** Reads the bill again from the server. */
  initialize(id: string | number): Promise<unknown>
}
