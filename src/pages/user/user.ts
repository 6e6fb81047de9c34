import { remindinfo } from '@/core/config/texts'
import type { Quotas } from '@/core/endpoints/account'
import { forgetSession, isLoggedOut, logout } from '@/core/logout'
import { post } from '@/core/request'
import { getuserinfo, jurisdiction, toLogin, type SessionRecord } from '@/core/session'
import { confirm, toast } from '@/shell/feedback'
import { Page } from '@/shell/page'

/** How much of a quota is left, as the width of its bar; nothing of nothing */
const share = (left: number, total: number) => `${(total > 0 ? left / total * 100 : 0).toFixed(2)}%`

/** 我的 */
export default class Me extends Page {
  static tab = true
  title = '我的'

  record: SessionRecord | undefined
  sms: Quotas['sms'] = { msgTotal: 0, msgUsable: 0, msgDisabled: 0 }
  attachment: Quotas['attachment'] = { totalSize: 0, useableSize: 0 }

  get userinfo() {
    const { userinfo, projectinfo } = this.record!
    return { realname: userinfo.realname, khmc: projectinfo.qyjc || projectinfo.gszh }
  }

  get smspercen() { return share(this.sms.msgUsable, this.sms.msgTotal) }
  get attachmentpercen() { return share(this.attachment.useableSize, this.attachment.totalSize) }

  get entries() {
    const maySwitch = jurisdiction('upms:usercut:create')
    return [
      ...maySwitch ? [
        { title: '账套管理', icon: 'cluster-o', page: '/pages/user/account' },
        { title: '切换账号', icon: 'exchange', page: '/pages/user/cut' },
      ] : [],
      { title: '系统设置', icon: 'setting-o', page: '/pages/user/system' },
      { title: '联系筑邦', icon: 'service-o', page: '/pages/user/call' },
    ]
  }

  async show() {
    this.record = getuserinfo()
    if (!this.record) return
    const reply = await post('smsattachmentsize')
    if (!reply.ok) return
    this.sms = reply.data.sms
    this.attachment = reply.data.attachment
  }

  async onlogout() {
    if (!await confirm(remindinfo.logout)) return
    return this.act(async () => {
      const reply = await logout()
      if (!isLoggedOut(reply)) return toast(reply.code === 0 ? remindinfo.logoutdefeated : '请求失败！')
      await forgetSession()
      toLogin()
    })
  }
}
