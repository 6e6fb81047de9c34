import { remindinfo } from '@/shared/config/texts'
import { forgetSession, logout } from '@/core/logout'
import { change } from '@/core/request'
import { getuserinfo, isAdmin, toLogin } from '@/core/session'
import type { SessionRecord } from '@/shared/session-record'
import { confirm, toast } from '@/shell/feedback'
import { Page } from '@/shell/page'
import { open } from '@/shell/stack'

/** How long the notice of a change waits before the user is logged out, in milliseconds. */
const patience = 4000

/** 账套管理: the company's whole data on the server, which the administrator can start and stop */
export default class AccountSet extends Page {
  title = '账套管理'
  /** What the last login told; it isn't asked for anew. */
  record: SessionRecord | undefined

  show() { this.record = getuserinfo() }

  get company() {
    const { qyjc = '', gszh = '' } = this.record?.projectinfo ?? {}
    return qyjc || gszh
  }

  get companySeq() { return this.record?.userinfo.companySeq }
  get run() { return Boolean(Number(this.record?.projectinfo.runState)) }
  get mayChange() { return isAdmin() }

  toCompany() { return open('/pages/user/company') }

  enableCompany() {
    if (this.run) return toast('启动失败！当前账套已在运行中。')
    return this.using(1)
  }

  async stopCompany() {
    if (!this.run) return toast('停止失败！当前账套已停止。')
    if (await confirm(remindinfo.title, '停止后，所有在线账号将强行退出，并且仅支持admin可登录')) return this.using(0)
  }

  private using(qy: 0 | 1) {
    return this.act(async () => {
      const reply = await change('company_using', { qy })
      if (!reply.ok) return toast(reply.error)
      const told = `${qy ? '启动' : '停止'}成功！账号已自动退出。`
      await confirm(remindinfo.title, told, { cancel: undefined, confirm: '重新登录' }, patience)
      await this.onlogout()
    })
  }

  private async onlogout() {
    const reply = await logout()
    if (!reply.ok) return toast(remindinfo.logoutdefeated)
    await forgetSession()
    toLogin()
  }
}
