import type { Endpoint, Endpoints } from '../../src/shared/endpoints'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import type { Beside, Rows, Told } from './reply'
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
  /** The key of the change, with its user and endpoint; empty for clients that give none */
  key: string
  /** When the records that it is about were last changed, as the user has seen them, by their ids */
  seen: Record<string, string>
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
// oxlint-disable-next-line typescript/no-explicit-any -- what is made for many endpoints answers anything
export interface Handler<Data = any> {
  right: Right
  run: (call: Call) => Data | Rows<Data> | Beside<Data> | Told | null | undefined | void
}

export type Raw<Data = unknown> = (call: RawCall) => Data | null | undefined | void
export type Handlers = Record<string, Handler>
/** The endpoints of a module, each with what it promises to answer; those of a `RawModule` are called without a session. */
export type Module = { [Name in Endpoint]?: Handler<Endpoints[Name]> }
export interface RawModule { raw: { [Name in Endpoint]?: Raw<Endpoints[Name]> } }
