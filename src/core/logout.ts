import { quit } from '@/phone/app'
import { setpushnumber } from '@/phone/badge'
import { remove, write } from '@/phone/store'
import { toast } from '@/shell/feedback'
import { remindinfo } from './config/texts'
import { postForm, type Reply } from './request'
import { session, toLogin } from './session'

/** Asks the server to end the session. */
export async function logout(): Promise<Reply<unknown>> {
  const record = session()
  if (!record) return { ok: false, code: 0, error: '' }
  const { userinfo: { companySeq, username }, token } = record
  return postForm('logout', { companySeq, userName: username, token })
}

/** The session is over on any answer but a refusal. */
export const isLoggedOut = (reply: Reply<unknown>): boolean => reply.code !== undefined && reply.code !== 0

/** Forgets the session; the next start opens the login page. */
export async function forgetSession() {
  await remove('userinfo')
  await write('wllogout', 1)
}

/** The back key on a first page: once warns, then logs out and quits. Make one for each page. */
export class LeaveOnBack {
  private presses = 0

  press(): true {
    if (++this.presses === 1) toast('再按一次退出应用')
    else this.leave()
    return true
  }

  private async leave() {
    const reply = await logout()
    if (reply.code === undefined) return
    setpushnumber(0)
    if (!isLoggedOut(reply)) return toast(remindinfo.logoutdefeated)
    this.presses = 0
    await forgetSession()
    await quit()
    // A browser's window stays open.
    toLogin()
  }
}
