import { peek, read, write } from '@/phone/store'
import { front, open, relaunch, stack } from '@/shell/stack'
import type { Id } from '@/shared/id'
import type { SessionRecord } from '@/shared/session-record'

/** What a login sent, kept to renew the session; its password lies in the vault. */
export interface LoginForm {
  /** 企业账号 */
  companySeq: string
  /** 个人账号 */
  userName: string
  isSaas: 1
  version: string
  /** 1 Android, 2 iOS */
  from: 1 | 2
  pushid: string
  ip: string
  position: string
  fromPhoneBrand: string
  /** The outside account that this login binds */
  openid: string
  /** 1 WeChat, 2 Apple */
  opentype?: 1 | 2
  /** 1 when an outside account signs in */
  iscutuser?: 1
  token?: string
  /** Whose session this form can renew */
  userId?: number
}

declare module '@/phone/store' {
  interface Stored {
    userinfo: SessionRecord
    logininfo: LoginForm
    /** The account that the user has switched to; its switch token stands for the password */
    cutinfo: LoginForm
    /** 1 after the user has logged out */
    wllogout: 1
  }
}

/** The stored forms that can renew a session; the password of each lies in the vault under the same name. */
export const renewalForms = ['cutinfo', 'logininfo'] as const
export const passwordKey = 'logininfo'

const loginPage = '/pages/login/login'

export const session = (): SessionRecord | undefined => read('userinfo') || undefined

/** Keeps what the server has accepted where all pages read it. */
export async function amendSession(change: Partial<SessionRecord>) {
  const record = session()
  if (record) await write('userinfo', { ...record, ...change })
}

/** Names a user among those of all companies. */
export const userKey = ({ userinfo: { companySeq, userId } }: SessionRecord) => `${companySeq}/${userId}`

/** Ends the work on a lost session. What wasn't saved yet waits below the login page for its user. */
export function toLogin() {
  // Who is already logging in isn't disturbed.
  if (front()?.path === loginPage) return
  const record = session()
  if (record && stack.some(({ page }) => page.unsaved)) open(loginPage, { type: 1, user: userKey(record) })
  else relaunch(loginPage, { type: 1 })
}

/** The session; without one the login page opens and the caller does nothing further. */
export function getuserinfo(): SessionRecord | undefined {
  const record = session()
  if (!record) toLogin()
  return record
}

/** Whether the user holds a right. */
export function jurisdiction(code: string): boolean {
  const wanted = code.trim()
  return peek('userinfo')?.upmsPermissions.some((entry) => entry.permissionValue === wanted) ?? false
}

export const isAdmin = (): boolean => peek('userinfo')?.userinfo.username === 'admin'

/** The handler of a new bill: the employee behind the user, else the user. */
export function newHandler(): { jsr: string, jsrId: Id } {
  const record = session()
  if (!record) return { jsr: '请选择', jsrId: '' }
  const { upmsEmployeeFiles: employee, userinfo } = record
  return employee ? { jsr: employee.xm, jsrId: employee.employId } : { jsr: userinfo.realname, jsrId: userinfo.userId }
}

/** The user's department, the last level of their organisation: new bills begin with it. */
export function ownDepartment(): { name: string, id: Id } {
  const { organizationFullName = '', organizationId = '' } = session()?.userinfo ?? {}
  return { name: organizationFullName.split('.').at(-1) || '请选择', id: organizationId }
}
