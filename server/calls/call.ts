import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import type { Session, Sessions } from './sessions'

// oxlint-disable-next-line typescript/no-explicit-any -- what clients send has no type until it is checked
export type Body = Record<string, any>

export interface Call {
  body: Body
  company: Company
  session: Session
  /** Everyone who is logged in */
  sessions: Sessions
  files: Record<string, File>
  /** What an earlier try of the same save has noted of what it did; a save notes here what a further try has to replace. */
  trace: Row
}

export interface RawCall {
  body: Body
  company: Company
  sessions: Sessions
}

/** Who may call an endpoint: the holders of a right, of one of several, or those whom a rule admits */
export type Right = string | string[] | ((session: Session) => boolean)

/** What an endpoint does, and for whom: `access.ts` has the forms for those that need no right of their own. */
export interface Handler {
  right: Right
  run: (call: Call) => unknown
}

export type Raw = (call: RawCall) => unknown
/** The endpoints of a module; those of a `RawModule` are called without a session. */
export type Module = Record<string, Handler>
export interface RawModule { raw: Record<string, Raw> }
