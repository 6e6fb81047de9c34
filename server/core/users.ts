import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto'
import type { PermissionEntry } from '../../src/core/session'
import type { Customer } from './customers'
import type { Employee } from './people'

export interface User {
  userId: number
  username: string
  realname: string
  sex: 1 | 2
  rights: PermissionEntry[]
  employee?: Employee
  /** The customer that a distributor's account belongs to */
  distributor?: Customer
  /** For attendance only */
  kq?: true
  /** The outside accounts that may log in as this user, by "1:" for WeChat or "2:" for Apple and their id */
  outside: Set<string>
  /** Tokens that the server has issued to stand for the password: for outside accounts and for switches */
  tokens: Set<string>
  hash: Buffer
}

/** Whoever makes a bill handles it, until another one is named. */
export const makerOf = ({ employee, realname, userId }: User) =>
  ({ jsr: employee?.xm ?? realname, jsrId: employee?.employId ?? userId, cjr: realname, cjrId: userId })

const salt = randomBytes(16)
export const hashOf = (password: string) => scryptSync(password, salt, 32, { N: 1024 })
export const hasPassword = (user: User, password: string) => timingSafeEqual(user.hash, hashOf(password))
