import { quit } from '@/phone/app'
import { setpushnumber } from '@/phone/badge'
import { remove, write } from '@/phone/store'
import { toast } from '@/shell/feedback'
import { remindinfo } from '@/shared/config/texts'
import { postForm, type Reply } from './request'
import { session, toLogin } from './session'

/** Asks the server to end the session. */
export async function logout(): Promise<Reply<unknown>> {
  const record = session()
  if (!record) return { ok: false, code: 0, error: '' }
  const { userinfo: { companySeq, username }, token } = record
  return postForm('logout', { companySeq, userName: username, token })
}

/** Logs out, or says why not: any answer but a refusal ends the session. */
export async function endSession(): Promise<boolean> {
  const { code } = await logout()
  if (!code) toast(code === 0 ? remindinfo.logoutdefeated : '请求失败！')
  return Boolean(code)
}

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
    if (!await endSession()) return
    setpushnumber(0)
    this.presses = 0
    await forgetSession()
    await quit()
    // A browser's window stays open.
    toLogin()
  }
}
