import { endSession } from '@/core/logout'
import { postForm } from '@/core/request'
import { getuserinfo, toLogin } from '@/core/session'
import { toast } from '@/shell/feedback'
import { Page, type Query } from '@/shell/page'

/** 网页版登录确认: the phone signs in the web page whose code it has scanned, and ends its own session. */
export default class ConfirmScan extends Page {
  title = '扫码登录'
  /** The web session that waits for its user */
  pageConnection = ''

  load({ pageConnection = '' }: Query) {
    this.pageConnection = pageConnection
  }

  landing() {
    return this.act(async () => {
      const record = getuserinfo()
      if (!record) return
      const { userinfo: { companySeq, username }, token } = record
      const reply = await postForm('scan', { pageConnection: this.pageConnection, companySeq, userName: username, token })
      if (!reply.ok && !reply.code) return toast(reply.error)
      if (await endSession()) return toLogin()
    })
  }
}
