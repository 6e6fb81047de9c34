/*
 * Ends the account on the server once the agreement is ticked, then starts the app afresh at the
 * login page.
 */
import { change } from '@/core/request'
import { getuserinfo } from '@/core/session'
import { toast } from '@/shell/feedback'
import { Page } from '@/shell/page'
import { relaunch } from '@/shell/stack'

/** The agreement on the end of an account, and the end itself */
export default class CancelAccount extends Page {
  title = '《账号注销协议》'
  agreeprivacy = false

  load() { getuserinfo() }

  onprivacy() { this.agreeprivacy = !this.agreeprivacy }

  logOff() {
    if (!this.agreeprivacy) return toast('尊敬的用户，你需要详细的阅读并勾选下方的协议，才可以注销。')
    return this.act(async () => {
      const reply = await change('user_logoff')
      // A refusal stops here, so the user stays on the page and can try again.
      if (!reply.ok) return toast(reply.error)
      toast('注销成功！')
      await relaunch('/pages/login/login', { type: 3 })
    })
  }
}
