import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto'
import { perCompany } from './per-company'
import type { User } from './records'

/** Whoever makes a bill handles it, until another one is named. */
export const makerOf = ({ employee, realname, userId }: User) =>
  ({ jsr: employee?.xm ?? realname, jsrId: employee?.employId ?? userId, cjr: realname, cjrId: userId })

const salt = randomBytes(16)
export const hashOf = (password: string) => scryptSync(password, salt, 32, { N: 1024 })
export const hasPassword = (user: User, password: string) => timingSafeEqual(user.hash, hashOf(password))

/** The addresses of the pictures that users have chosen for themselves, by user */
export const avatars = perCompany(() => new Map<number, string>())
