import type { Id } from '../id'
import type { Taking } from '../money'

/** A receipt that a fund transfer carries from one account to another */
export interface CollectionRow extends Taking {
  rowno: number | string
  /** The id of a saved row */
  mxid?: Id
}

declare module './index' {
  interface Endpoints {
    /** What came into an account (`zhbh`) between two days (`rqc`, `rqd`) and is still there */
    allocation_collection: CollectionRow[]
  }
}
