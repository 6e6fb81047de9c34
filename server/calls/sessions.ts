import { randomUUID } from 'node:crypto'
import { billKinds, billRight, decideRight, withTwin, type BillKind } from '../../src/shared/bill-kinds'
import type { Bill } from '../company/bill-store'
import type { Company } from '../company/company'
import { forbidden, Refusal } from './reply'
import type { User } from '../company/records'

type Owned = Pick<Bill, 'header'> & Partial<Pick<Bill, 'kind' | 'approver'>>

/** Distributors deal with their own bills only, accounts for attendance alone with those of their owner. Why somebody is away only those know who decide on it, or are told. */
export function owns({ userId, distributor, employee, kq, rights }: User, { kind, header, approver = [] }: Owned): boolean {
  if (distributor) return header.khbm === distributor.khbm
  if (header.gh === employee?.gh || (!kq && kind !== 'leave')) return true
  return !kq && (approver.some(({ ccUserId }) => ccUserId === userId) || rights.some(({ permissionValue }) => permissionValue === decideRight(billKinds.leave)))
}

/** Whether someone has a right to do something with a bill */
export const may = (user: User, bill: Bill, right: (kind: BillKind) => string): boolean => {
  const rights = withTwin(billKinds[bill.kind]).map(right)
  return owns(user, bill) && user.rights.some(({ permissionValue }) => rights.includes(permissionValue))
}
export const mayRead = (user: User, bill: Bill) => may(user, bill, (kind) => billRight(kind, 'read'))

export class Session {
  readonly token = randomUUID()
  readonly user: User
  /** The token of the last typed login: by it a phone renews its own session again and again. */
  readonly typed: string
  readonly since = Date.now()
  readonly brand: string

  constructor(user: User, brand: string, typed?: string) {
    this.user = user
    this.typed = typed ?? this.token
    this.brand = brand
  }

  can(right: string) {
    return this.user.rights.some((entry) => entry.permissionValue === right)
  }

  owns(bill: Owned): boolean { return owns(this.user, bill) }

  mayRead(bill: Bill): boolean { return mayRead(this.user, bill) }

  /** Refuses a user who has none of these rights. */
  need(...rights: string[]) {
    if (!rights.some((right) => this.can(right))) throw forbidden()
  }
}

/** Who is logged in. An account has one session at a time. */
export class Sessions {
  private company: Company
  private byUser = new Map<number, Session>()

  constructor(company: Company) {
    this.company = company
  }

  find(token: string): Session | undefined {
    return this.all().find((session) => session.token === token)
  }

  all(): Session[] {
    return [...this.byUser.values()]
  }

  end(userId: number) {
    this.byUser.delete(userId)
  }

  /** Begins a session. A phone may take over its own one: `renews` or `known` is the token of its last typed login. */
  begin(user: User, { renews, known, brand = '' }: { renews?: string, known?: string, brand?: string }): Session {
    if (!this.company.running && user.username !== 'admin') throw new Refusal('当前账套已停止运行！', renews ? -2 : 0)
    const present = this.byUser.get(user.userId)
    if (present && present.typed !== (renews ?? known)) throw new Refusal('该账号已在其他设备登录，是否强制其下线？', 2)
    const session = new Session(user, brand, renews)
    this.byUser.set(user.userId, session)
    return session
  }
}
